/*
 * Sells offers, lists invoices and settles failed instalments for the student whom the cookie
 * names. Basket and return page are read from the address at each request, so no basket is stored
 * between showing and paying. A visitor without a session gets a sign-in form that carries the
 * wanted address; /connexion sets the cookie and redirects there with signed_in=true, upon which
 * the checkout also tells the application. Payments change the account inside school.countPayment
 * and end with goOn, which leads back to the application.
 */
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { type Account, accountByEmail, accounts, isPassword } from '../school/accounts.ts';
import { creditExams, unpaidReservation } from '../school/exam-credits.ts';
import { departmentOf } from '../school/places.ts';
import { isLicencePack, WELCOME_COUPON } from '../school/recommendations.ts';
import { offers, priceAt } from '../resources/offers.ts';
import { buy, creditsProvisions, euros, payments } from '../resources/payments.ts';
import type { School } from '../school/school.ts';
import { html, Markup } from './markup.ts';
import { page } from './site.ts';
import { application, applicationLink, visitorOf, welcome } from './visitor.ts';

/**
 * The offer comes from the path in /boutique/paiement/:offer and from offer_id at the tunnel
 * addresses. Query values are optional text, so their readers must cope with absence and nonsense.
 */
interface Asked {
  Params: { offer?: string };
  Querystring: {
    offer_id?: string;
    quantity?: string;
    zipcode?: string;
    signed_in?: string;
    device_and_path?: string;
  };
  Body?: URLSearchParams;
}

/** Back to the application, where the student is signed in and sees what has changed. */
function goOn(school: School, request: FastifyRequest, account: Account, path: string): Markup {
  // This link signs in once, so it goes into data-value for the message, while href keeps a plain
  // address that can be followed again.
  const link = applicationLink(school, request, account, path);
  return html`<p>
    <a
      class="next"
      href="${application(request, path)}"
      data-tell="forceUserToLog"
      data-value="${link}"
      data-next="${path}"
      >Continuer</a
    >
  </p>`;
}

/**
 * The wanted address is encoded whole; otherwise its own & would cut it short in the query of
 * /connexion.
 */
const signInForm = (path: string): string =>
  page(
    'Connecte-toi pour continuer',
    html`<form method="post" action="/connexion?path=${encodeURIComponent(path)}">
      <label>Email <input name="email" type="email" autocomplete="username" required /></label>
      <label
        >Mot de passe
        <input name="password" type="password" autocomplete="current-password" required />
      </label>
      <button>Me connecter</button>
    </form>`,
  );

/** What an address of the shop sells. */
function basketOf(school: School, { params, query }: FastifyRequest<Asked>) {
  // Brings the quantity into 1 to 50: a missing value, text or 0 becomes 1, as does -3, while 2.9
  // becomes 2 and 99 becomes 50.
  const asked = Math.min(Math.max(Math.trunc(Number(query.quantity)) || 1, 1), 50);
  // The path wins over offer_id; with neither, the lookup is for an empty id.
  const found = school.list(offers).get(params.offer ?? query.offer_id ?? '');
  if (!found) return null;
  // Rounding up never sells fewer hours than asked: 30 hours in packs of 20 credits make 2 packs.
  const offer = found.offer.attributes;
  // The funnels count a pack of hours in hours.
  const quantity = offer.offer_type === 'hour_pack' ? Math.ceil(asked / offer.credits) : asked;
  // The amount stands after the spread so that the price of this moment replaces the offer's own.
  // It is for one piece; callers multiply it by the quantity.
  return { id: found.id, quantity, ...offer, amount: priceAt(offer, school.now()) };
}

/** The checkout: what is paid here is in the account at once, but on a slow day. */
function addCheckout(pages: FastifyInstance, school: School): void {
  pages.get('/boutique', async () => {
    // The shop list has no visitor to take a zone from, so it shows zone 3. Offers without a zone
    // count as belonging to it.
    const zone = 3;
    const sold = school
      .list(offers)
      .all()
      .filter((one) => (one.zone ?? zone) === zone && one.offer.attributes.displayable);
    const items = sold.map(({ id, offer: { attributes } }) => {
      const price = euros(priceAt(attributes, school.now()));
      return html`<li><a href="/boutique/paiement/${id}">${attributes.title}</a>, ${price}</li>`;
    });
    const list = new Markup(items.map(({ source }) => source).join(''));
    return page(
      'La boutique',
      html`<ul>
        ${list}
      </ul>`,
    );
  });

  const empty = page('Ton panier est vide', html`<p>Choisis une offre dans l’application.</p>`);

  const show = async (request: FastifyRequest<Asked>, reply: FastifyReply): Promise<string> => {
    const basket = basketOf(school, request);
    // The offer is checked before the visitor, so an unknown one gives 404 even to somebody who is
    // not signed in.
    if (!basket) return reply.code(404).send(empty);
    const visitor = visitorOf(school, request);
    if (!visitor) return signInForm(request.originalUrl);
    // Whoever signed in here is to be signed in there too.
    const link = request.query.signed_in ? applicationLink(school, request, visitor, '') : '';
    // Without signed_in the link is empty and so is this, which leaves no message in the page.
    const news = link && html`<span data-tell-now="userLogged" data-value="${link}"></span>`;
    const { title, quantity, amount } = basket;
    const coupon = html`<label>Code promo <input name="coupon" autocomplete="off" /></label>`;
    // The form has no action and thus posts to the same address, query included; pay then finds
    // the same offer and quantity.
    return page(
      'Ton paiement',
      html`<p>${visitor.first_name ?? visitor.email}, tu achètes&nbsp;:</p>
        <p><strong>${title}</strong> × ${String(quantity)}, ${euros(amount * quantity)}</p>
        <form method="post">${isLicencePack(basket) ? coupon : ''}<button>Payer</button></form>
        ${news}`,
    );
  };
  const pay = async (request: FastifyRequest<Asked>, reply: FastifyReply): Promise<string> => {
    const basket = basketOf(school, request);
    const visitor = visitorOf(school, request);
    // With no basket or no visitor, show gives the fitting answer: the 404 page or the sign-in
    // form.
    if (!basket || !visitor) return show(request, reply);
    const coupon = request.body?.get('coupon')?.trim().toUpperCase();
    // An empty field means no coupon. A filled one must be the welcome coupon, in upper or lower
    // case, and the basket a licence pack; otherwise nothing is bought.
    if (coupon && (coupon !== WELCOME_COUPON.name || !isLicencePack(basket))) {
      const again = html`<p><a href="${request.originalUrl}">Revenir au paiement</a></p>`;
      return reply.code(422).send(page('Ce code promo n’est pas valable', again));
    }
    const discount = coupon ? WELCOME_COUPON.discount : 0;
    school.countPayment(() => {
      // The account is read again inside the callback, so that the changes go to the listed one;
      // the visitor serves only if the list lacks it.
      const buyer = school.list(accounts).get(visitor.id) ?? visitor;
      buy(school, buyer, basket.id, { quantity: basket.quantity, discount });
      // A missing or unknown zipcode leaves the department as it was.
      buyer.driving_department = departmentOf(request.query.zipcode) ?? buyer.driving_department;
      school.list(accounts).save(buyer);
      if (basket.offer_credit_type) creditExams(school, buyer.id);
    });
    // Such as "ios:reservation-examen-code": the page of the application that waits for the payment.
    const [, back = 'achats'] =
      /^(?:desktop|ios|android):([\w-]+)$/.exec(request.query.device_and_path ?? '') ?? [];
    // A device_and_path in another form, or none, leads to achats.
    return page('Merci pour ton achat', goOn(school, request, visitor, back));
  };
  // All four addresses share the same handlers, since basketOf accepts the offer from the path or
  // from the query.
  for (const url of [
    '/boutique/paiement/:offer',
    '/tunnel',
    '/tunnel/paiement',
    '/tunnel-paiement/paiement',
  ]) {
    pages.get<Asked>(url, show);
    pages.post<Asked>(url, pay);
  }
}

/** Pays the failed instalments and opens the account again. */
function settle(school: School, account: Account): void {
  for (const provision of school.list(creditsProvisions, account.id).all()) {
    for (const part of provision.repayment_schedule) {
      // Only failed parts change; those still to come keep their status.
      if (part.status === 'failed') part.status = 'paid';
    }
    school.list(creditsProvisions, account.id).save(provision);
  }
  for (const payment of school.list(payments, account.id).all()) {
    const plan = payment.attributes.payment_plan_user?.data.attributes;
    // The plan becomes pending again, not paid, as later instalments may still follow.
    if (plan?.status === 'failed') plan.status = 'pending';
    school.list(payments, account.id).save(payment);
  }
  account.info.sub_status = 'payment_settled';
  // Only a frozen account returns to driving training; one with another status keeps it.
  if (account.info.status === 'frozen') account.info.status = 'driving_training';
  school.list(accounts).save(account);
}

function addInvoices(pages: FastifyInstance, school: School): void {
  pages.get('/boutique/paiements', async (request) => {
    const visitor = visitorOf(school, request);
    if (!visitor) return signInForm(request.originalUrl);
    // The list is read by the visitor's own id, so no address can ask for the invoices of another
    // account.
    const lines = school
      .list(payments, visitor.id)
      .all()
      .map(({ attributes: { invoice_number, offer_name, amount } }) => {
        return html`<li>${invoice_number}, ${offer_name}, ${euros(amount)}</li>`.source;
      });
    return page(
      'Tes factures',
      html`<ul>
        ${new Markup(lines.join(''))}
      </ul>`,
    );
  });
}

export function addShop(pages: FastifyInstance, school: School): void {
  addCheckout(pages, school);
  addInvoices(pages, school);

  /** To the checkout, with the single hours that the driving exam lacks. */
  pages.get('/boutique/exam_regularization', async (request, reply) => {
    const visitor = visitorOf(school, request);
    if (!visitor) return signInForm(request.originalUrl);
    // Without an unpaid reservation this falls back to one hour with a manual gearbox.
    const { credits = 1, automatic } = unpaidReservation(school, visitor.id)?.attributes ?? {};
    const zone = visitor.driving_department?.pricing_zone_id ?? 3;
    // The id is joined as text, not added: zone 3 gives 311 for manual and 321 for automatic.
    const hour = `${zone}${automatic ? 21 : 11}`;
    // pay() takes the part after the colon as the page to return to, here mon-inscription-examen.
    const back = 'device_and_path=desktop:mon-inscription-examen';
    return reply.redirect(`/boutique/paiement/${hour}?quantity=${credits}&${back}`);
  });

  const UNPAID = '/boutique/impayé/:plan/résoudre';
  pages.get(UNPAID, async (request) => {
    if (!visitorOf(school, request)) return signInForm(request.originalUrl);
    return page(
      'Régularise ton paiement',
      html`<form method="post"><button>Payer mon échéance</button></form>`,
    );
  });
  pages.post<{ Params: { plan: string } }>(UNPAID, async (request, reply) => {
    const visitor = visitorOf(school, request);
    if (!visitor) return signInForm(request.originalUrl);
    const own = school.list(payments, visitor.id).all();
    // The plan must belong to one of the visitor's payments, or the answer is 404. It serves only
    // as this check: settle clears the failed parts of the whole account.
    if (!own.some(({ attributes }) => attributes.payment_plan_user_id === request.params.plan)) {
      return reply.code(404).send(page('Cet échéancier est inconnu', html``));
    }
    school.countPayment(() => settle(school, school.list(accounts).get(visitor.id) ?? visitor));
    return page('Ton échéance est payée', goOn(school, request, visitor, 'paiement-confirmation'));
  });

  pages.post<{ Querystring: { path?: string }; Body: URLSearchParams }>(
    '/connexion',
    async (request, reply) => {
      const { path = '/' } = request.query;
      // Only to an address of this site.
      const { pathname, search } = new URL(path, 'http://site');
      const account = accountByEmail(school, request.body.get('email') ?? '');
      if (!account || !isPassword(account, request.body.get('password'))) {
        // The form comes back with the same destination, and the answer does not tell whether the
        // email or the password was wrong.
        return reply.code(401).send(signInForm(pathname + search));
      }
      welcome(school, reply, account);
      // Status 303 makes the browser follow with GET instead of posting the password again.
      // /tunnel?offer_id=211 gets &signed_in=true, and /boutique gets ?signed_in=true.
      return reply.redirect(`${pathname}${search}${search ? '&' : '?'}signed_in=true`, 303);
    },
  );
}

/*
 * Lets a student list, send, correct and delete official papers, and read the scanned registration
 * form. A new paper passes checkedPaper, has its scans saved, and is then accepted at once or left
 * with a review time. Acceptance also updates the student's account, so the routes leave it to
 * accept and do not set the state themselves. Files leave as links built from their ids, not as
 * content.
 */
import { type Call, Refusal, type Resource, type StudentCall } from '../../server/api.ts';
import type { Contract } from '../../server/contract.ts';
import { checkedPaper } from './checks.ts';
import { saveScan, scans, scanUrl } from './files.ts';
import {
  accept,
  cerfas,
  discard,
  NEPH,
  type Paper,
  paperOf,
  papers,
  reviewDuePapers,
  THEORY_PROOF,
} from './records.ts';

const REVIEW_TAKES = 5 * 60_000;
const PAPER: Contract = {
  body: { type: 'string', sub_data: 'object', assets: ['array', 'object'] },
};

function documentOf({ origin, forms }: Call, paper: Paper) {
  const { id, type, state, confirmed_at, files } = paper;
  // The two forms differ only for a paper without fields, which shows either an empty object or
  // null.
  const sub_data = forms.either(
    paper.sub_data,
    Object.keys(paper.sub_data).length ? paper.sub_data : null,
  );
  const assets = { data: files.map((file) => ({ links: { url: scanUrl(origin, file) } })) };
  return {
    id,
    type: 'official_paper',
    attributes: forms.sparse({ type, state, confirmed_at, assets, sub_data }),
  };
}

function named({ own, params }: StudentCall): Paper {
  const paper = own(papers).get(params['id'] ?? '');
  if (!paper) throw new Refusal(404, { msg: 'Document inconnu' });
  return paper;
}

export const papersResource: Resource = (routes) => {
  routes.student('GET /v1/student/:account/official_papers', (call) => {
    const { school, student, own, forms } = call;
    // This has to run before the list is read, as it can accept or remove papers. A licence sent
    // at 10:00 still waits at 10:03; a request at 10:06 shows it accepted, or no longer finds it.
    reviewDuePapers(school, student);
    const all = own(papers).all();
    return forms.list(all.map((paper) => documentOf(call, paper)));
  });

  /** The register vouches for a certificate and the student for a proof; a licence waits. */
  routes.student('POST /v1/student/:account/official_papers', PAPER, (call) => {
    const { school, student, own, forms, now } = call;
    const { type, sub_data, scans } = checkedPaper(call);
    // The test stands before the add because building the new row already saves the scans. A
    // refusal after that would leave files that belong to no paper.
    if (paperOf(school, student.id, type)) {
      throw new Refusal(422, { message: 'Tu as déjà envoyé ce document.' });
    }
    const paper = own(papers).add({
      type,
      sub_data,
      state: 'to_validate',
      confirmed_at: null,
      review_at: new Date(now.getTime() + REVIEW_TAKES).toISOString(),
      files: scans.map((scan) => saveScan(school, student.id, scan)),
    });
    const atOnce = type === NEPH || type === THEORY_PROOF;
    // accept returns the saved row with its new state, so the answer is built from that and not
    // from the row added above.
    return forms.unread({
      data: documentOf(call, atOnce ? accept(school, student, paper) : paper),
    });
  });

  routes.student(
    'PUT /v1/student/:account/official_papers/:id/update_neph_paper',
    PAPER,
    (call) => {
      const paper = named(call);
      const { type, sub_data } = checkedPaper(call);
      // Both types are tested, since the id may name a different kind of paper than the body
      // describes.
      if (type !== NEPH || paper.type !== NEPH) {
        throw new Refusal(422, { message: 'Seule une attestation peut être modifiée.' });
      }
      // The copy keeps its id, so saving replaces the stored paper, and accept also writes the new
      // number to the account.
      const changed = accept(call.school, call.student, { ...paper, sub_data });
      return call.forms.unread({ data: documentOf(call, changed) });
    },
  );

  routes.student('DELETE /v1/student/:account/official_papers/:id', (call) => {
    const paper = named(call);
    if (paper.state === 'accepted') {
      throw new Refusal(406, { msg: 'Ce document est validé : il ne peut plus être supprimé.' });
    }
    discard(call.school, call.student, paper);
    return call.forms.unread({ success: true });
  });

  routes.student('GET /v1/account/:account/cerfa', ({ own, origin, forms }) => {
    const [cerfa] = own(cerfas).all();
    if (!cerfa) return forms.either({}, undefined);
    const { id, created_at, confirmed_at } = cerfa;
    const side = (name: 'recto' | 'verso') => {
      // The form holds only the ids of its two scans. Both must be in this account's own list, or
      // reading them fails here.
      const { type, base64 } = own(scans).get(cerfa[name])!;
      return {
        [`${name}_content_type`]: type,
        [`${name}_file_name`]: `cerfa-${name}`,
        [`${name}_file_size`]: Buffer.byteLength(base64, 'base64'),
        [`${name}_updated_at`]: created_at,
        [`${name}_url`]: scanUrl(origin, cerfa[name]),
      };
    };
    const attributes = {
      created_at,
      updated_at: confirmed_at ?? created_at,
      confirmed_at,
      document_type: 'cerfa_02',
      ...side('recto'),
      ...side('verso'),
    };
    return { data: { id, type: 'cerfa', attributes: forms.sparse(attributes) } };
  });
};

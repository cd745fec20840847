/*
 * Renders the credit list for a student with three driving credits, two of them kept for an exam,
 * and checks the text on the page against the count that the stocks service gives.
 */
import { TestBed } from '@angular/core/testing';
import { recordsTestBed } from '../../../core/records/testing';
import { buildCreditStocksFromRawData } from '../../../core/student/credit-stock';
import { CreditStocksService } from '../../../core/student/credit-stocks-service';
import { provideStudent } from '../../../core/student/testing';
import { ExamenCodeService } from '../../../exams/offered/examen-code-service';
import { CreditList } from './credit-list';

test('credits that are kept for the exam are not free', async () => {
  const creditStocks = buildCreditStocksFromRawData({
    manual_driving: {
      display_name: 'Conduite',
      quantity: 3,
      quantity_details: { total: 3, available_for_lessons: 1, blocked_for_exam: 2 },
    },
  });
  // An empty object will do for the exam service: the list calls it for the codeExam row alone,
  // and this student has no such stock.
  TestBed.configureTestingModule({
    providers: [
      provideStudent({ remoteId: '7', creditStocks }),
      { provide: ExamenCodeService, useValue: {} },
    ],
  });
  recordsTestBed({});
  const list = TestBed.createComponent(CreditList);
  await list.whenStable();
  const { textContent } = list.nativeElement as HTMLElement;
  // 3 in total less 2 blocked leaves 1, hence the singular.
  expect(textContent).toMatch(/1 crédit disponible\s+2 crédits réservés pour ton examen/);
  expect(TestBed.inject(CreditStocksService).drivingCredits()).toBe(1);
});

import { createOperation } from '#/core/store/createOperation';
import { randomUUID } from '#/device/uuid';
import type { WoundCondition } from '#/foundation/records/WoundCondition';
import { isNotBlank } from '#/foundation/util/TextUtil';
import { carryOutChange } from '#/data/outbox/carryOutChange';
import { QueueObjectAction } from '#/data/outbox/queueObject';
import { WoundConditionAPI } from './WoundConditionAPI';

/** The id is created here, because visits may refer to the wound before the server knows it. */
export const createWoundCondition = createOperation<WoundCondition, WoundCondition>(
  'woundCondition/createWoundCondition',
  '[WoundConditionAsyncThunks] Create failed',
  async (woundCondition, api) => {
    const { resourceId: givenId, patientResourceId } = woundCondition;
    const resourceId = isNotBlank(givenId) ? givenId : randomUUID();
    const created = { ...woundCondition, resourceId };
    const { record = created } = await carryOutChange(
      {
        action: QueueObjectAction.CREATE_WOUND_CONDITION,
        resourceId,
        request: WoundConditionAPI.createOffline(patientResourceId, created),
        record: created,
      },
      api,
    );
    return record;
  },
);

/** Only works online. The caller shows the error when it fails. */
export const updateWoundCondition = createOperation(
  'woundCondition/updateWoundCondition',
  '[WoundConditionAsyncThunks] Update failed',
  (woundCondition: WoundCondition) => WoundConditionAPI.update(woundCondition.patientResourceId, woundCondition),
);

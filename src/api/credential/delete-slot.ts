import { apiClient } from '../api-client';
import { urlBuilder } from '../url';
import { DELETE_GRANT } from './delete-grant';

/** The address of a grant takes the id of an unfilled slot too. */
export const deleteSlot = async (grantId: string) => apiClient.delete<void>(urlBuilder(DELETE_GRANT, { grantId }));

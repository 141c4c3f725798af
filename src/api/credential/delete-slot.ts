import { apiClient } from '../api-client';
import { urlBuilder } from '../url';
import { DELETE_GRANT } from './delete-grant';

/**
 * Deletes a place for a credential that is still empty. The path is that of a granted credential, with the id of the
 * place.
 */
export const deleteSlot = async (grantId: string) => apiClient.delete<void>(urlBuilder(DELETE_GRANT, { grantId }));

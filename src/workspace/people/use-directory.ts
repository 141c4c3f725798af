import { useQuery } from '@tanstack/react-query';

import { getDepartmentList } from '@/api/organization/own/get-department-list';
import { getDepartmentUsers } from '@/api/organization/own/get-department-users';
import { queryKeys } from '@/shell/queries/query-keys';

const USERS_TAKE = 50;

/**
 * The departments and people directly below a department of the user's organization. With a search, everything in the
 * organization that matches.
 */
export function useDirectory(parentId: string | undefined, searchText: string) {
  const search = searchText || undefined;
  const departments = useQuery({
    queryKey: queryKeys.orgDepartments(parentId ?? '', searchText),
    queryFn: async () => (await getDepartmentList({ parentId, search })).data,
  });
  const users = useQuery({
    queryKey: queryKeys.orgUsers(parentId ?? '', searchText),
    queryFn: async () => (await getDepartmentUsers({ departmentId: parentId, search, take: USERS_TAKE })).data,
  });
  return {
    departments: departments.data ?? [],
    users: users.data?.users ?? [],
    isLoading: departments.isPending || users.isPending,
    error: departments.error ?? users.error,
    retry: () => void Promise.all([departments.refetch(), users.refetch()]),
  };
}

import { apiPublicPostRequest, type ApiResponse } from './client/request';

/** Answered by the sandbox alone: the page of components sends its form there. */
export const apiShowcaseOrder = (values: object) =>
  apiPublicPostRequest<ApiResponse>('/showcase/order', values);

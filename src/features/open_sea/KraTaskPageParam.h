/*
 * Carries one task id, 0 until a caller sets it.
 */
#pragma once

struct KraTaskPageParam {
  int taskId = 0;
};

/*
 * Carries the id of the hero whose skills the page shows.
 */
#pragma once

struct NewPromotionSkillShowPageParam {
  int heroId = 0;
};

#pragma once

// For "HomeLandDormitoryHeroPage".
struct HomeLandDormitoryHeroPageParam {
  int gridId = 0;
};

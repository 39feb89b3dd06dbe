#pragma once

// For "HomeLandCreamDetailPage".
struct HomeLandCreamDetailPageParam {
  int gridId = 0;
  int buildingType = 0;  // OriginalCreamHouse or AdvanceCreamHouse
};

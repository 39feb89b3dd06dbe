#pragma once

// Of "UIUnionPage", the view over the union's manor.
struct UnionParams {
  bool isPageToOverView = false;  // the camera comes from a building, not from the player
};

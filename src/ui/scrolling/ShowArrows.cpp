#include "ui/scrolling/ShowArrows.h"

void ShowArrows(ScrollView& view, Axis axis, Node& low, Node& high) {
  const int along = std::to_underlying(axis);
  const bool isLonger = view.Content().Size()[along] > view.Viewport().Size()[along];
  const float place = view.Position()[along];
  low.SetActive(isLonger && place > 0.01f);
  high.SetActive(isLonger && place < 0.99f);
}

#include "engine/lists/CarouselView.h"

void CarouselBase::Arrange(float wanted) {
  position = wanted;
  Update(false);
}

void CarouselBase::Refresh() { Update(true); }

void CarouselBase::Update(bool all) {
  const float step = std::max(*cellInterval, 0.01f);
  const int count = Count(), first = static_cast<int>(std::ceil(position - *cellOffset / step));
  const size_t room = static_cast<size_t>(1 / step) + 2;
  if (cards.size() < room) cards.resize(room);
  // Item k stands on card k modulo their number, so that each keeps its card while it passes.
  const auto wrapped = [](int value, int size) { return (value % size + size) % size; };
  for (int i = 0; i < static_cast<int>(cards.size()); ++i) {
    const int size = static_cast<int>(cards.size()), k = first + wrapped(i - first, size);
    const float place = *cellOffset + (static_cast<float>(k) - position) * step;
    Card& card = cards[static_cast<size_t>(i)];
    if (place > 1.0001f || count == 0 || (!loop && (k < 0 || k >= count))) {
      card.index = -1;
      if (card.node) card.node->SetActive(false);
      continue;
    }
    if (!card.node) card.node = MakeCard();
    card.node->SetActive(true);
    const int index = wrapped(k, count);
    if (all || card.index != index) Fill(*card.node, index);
    card.index = index;
    Move(*card.node, place);
  }
}

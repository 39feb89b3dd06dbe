#pragma once
#include "engine/layout/Rect.h"
#include "engine/lists/CarouselView.h"
#include "engine/lists/ScrollPositionController.h"

// What the cards of a carousel know of it.
struct CarouselContext {
  int selectedIndex = -1;             // none
  float halfWidth = 0;                // of the view: cards come in and leave so far from its middle
  Callback<void(int)> onPressedCell;  // cards call it with their `dataIndex`
};

// A card that is smaller while another one is chosen.
template <class Item>
class SelectingCard : public CarouselCell<Item, CarouselContext> {
 public:
  void UpdatePosition(float position) override {
    this->node.SetLocalPosition({(2 * position - 1) * this->context->halfWidth, 0, 0});
    this->node.SetLocalScale(Vec3::one * (IsChosen() ? 1 : 0.9f));
  }

 protected:
  bool IsChosen() const { return this->context->selectedIndex == this->dataIndex; }
  void OnPressedCell() { this->context->onPressedCell(this->dataIndex); }
};

// A row of cards to flick through, of which the one in the middle is chosen. A pressed card comes to the middle.
//   using ShipScrollRect = SelectingCarousel<ShipData, ShipViewItem>;
template <class Item, class Card>
class SelectingCarousel : public CarouselView<Item, CarouselContext, Card> {
 public:
  void UpdateData(std::vector<Item> list) {
    controller->SetCount(static_cast<int>(list.size()));
    this->SetItems(std::move(list));
  }
  void UpdateSelection(int index) {
    if (index < 0 || index >= this->Count()) return;
    controller->ScrollTo(index, 0.4f);
    Select(index);
  }
  void ResetSelection() { Tell(-1); }
  void OnSelectedIndexChanged(Callback<void(int)> callback) { onSelected = std::move(callback); }

  void OnCreate() override {
    controller->onPosition = {this, &SelectingCarousel::Arrange};
    controller->onSettled = {this, &SelectingCarousel::Select};
    this->SetContext(std::make_shared<CarouselContext>(
        CarouselContext{.halfWidth = HalfWidth(), .onPressedCell = {this, &SelectingCarousel::UpdateSelection}}));
  }
  void OnRectChanged() override {
    if (!this->GetContext()) return;
    this->GetContext()->halfWidth = HalfWidth();
    this->Arrange(controller->Position());
  }

 private:
  float HalfWidth() const { return this->node.rect ? this->node.rect->Size().x / 2 : 0; }
  void Select(int index) {
    Tell(index);
    this->Refresh();
  }
  void Tell(int index) {
    this->GetContext()->selectedIndex = index;
    if (onSelected) onSelected(index);
  }

  Needs<ScrollPositionController> controller{this};
  Callback<void(int)> onSelected;
};

#pragma once
#include "engine/lists/InfinityBaseItem.h"

// A card of a carousel. All its operations are called by the view.
template <class Item, class Context>
class CarouselCell : public Component {
 public:
  int dataIndex = -1;  // of the item that it shows
  Context* context = nullptr;

  virtual void UpdateContent(const Item& item) = 0;
  virtual void UpdatePosition(float position) = 0;  // 0 where cards come in, 1 where they leave
};

// What carousels of all kinds of items share: which card shows what, and where.
class CarouselBase : public Component {
 public:
  bool Loop() const { return loop; }
  void SetLoop(bool value) { loop = value; }

  void Arrange(float position);  // in items: 0 is the first one in the middle
  void Refresh();                // every card gets its item again

 protected:
  virtual int Count() const = 0;
  virtual Node& MakeCard() = 0;
  virtual void Fill(Node& card, int index) = 0;
  virtual void Move(Node& card, float place) = 0;

 private:
  void Update(bool all);

  struct Card {
    Handle<Node> node;
    int index = -1;
  };
  Setting<float> cellInterval{this, "cellInterval", 0.25f}, cellOffset{this, "cellOffset", 0.5f};
  Setting<bool> loop{this, "loop"};
  std::vector<Card> cards;
  float position = 0;
};

//   class ShipScrollRect : public CarouselView<ShipData, ShipScrollViewContent, ShipViewItem> { ... };
template <class Item, class Context, class Cell>
class CarouselView : public CarouselBase {
 public:
  void SetItems(std::vector<Item> value) {
    items = std::move(value);
    Refresh();
  }
  const std::vector<Item>& Items() const { return items; }
  void SetContext(std::shared_ptr<Context> value) { context = std::move(value); }
  Context* GetContext() const { return context.get(); }

 protected:
  int Count() const override { return static_cast<int>(items.size()); }
  Node& MakeCard() override { return cell.Copy(&node).node; }
  void Fill(Node& card, int index) override {
    Cell& shown = *card.Get<Cell>();
    shown.context = context.get();
    shown.dataIndex = index;
    shown.UpdateContent(items[static_cast<size_t>(index)]);
  }
  void Move(Node& card, float place) override { card.Get<Cell>()->UpdatePosition(place); }

 private:
  ::Cell<Cell> cell{this, "cell"};
  std::vector<Item> items;
  std::shared_ptr<Context> context;
};

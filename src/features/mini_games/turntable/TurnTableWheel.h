#pragma once
#include "engine/animation/Curve.h"
#include "features/mini_games/turntable/ItemTurnCell.h"

// Twelve prizes in a circle and a pointer, which turns three times and comes to rest on the prize that was drawn.
class TurnTableWheel : public Component {
 public:
  void RefreshUIItem(std::vector<msg::Ref<msg::TurnTableItem>> items);
  bool Spin(int position, Callback<void()> whenStopped);  // false where no prize has that position
  bool IsSpinning() const { return startTween || !blinking.Done(); }
  void Reset();  // stops it where it is

  void OnFrame() override;

 private:
  static constexpr float angleOne = 30, wholeTurn = 360;

  void InitItems();
  int GetCurItemByOffset(float angle) const;
  void SetDiretion(float angle);
  void SetViewState(float angle);
  void Light(size_t which);
  Routine ShowTwo(Handle<ItemTurnCell> stopped);

  UiList<Node> listIconsRoot{this, "listIconsRoot", 12};
  Cell<ItemTurnCell> itemTurnCell{this, "itemTurnCell"};
  Ui<Node> dirObj{this, "dirObj"};
  // How fast it is on its way, in parts of `runSpeed1`.
  Setting<Curve> timeOneSpeed{this, "timeOneSpeed", {{{0, 3.2f, 0, 0}, {0.55f, 3, 0, 0}, {1, 0.3f, 0, 0}}}};
  Setting<float> runSpeed1{this, "runSpeed1", 200};  // degrees a second
  Setting<int> interralCount{this, "interralCount", 4};
  Setting<float> interralTime{this, "interralTime", 0.2f};

  std::vector<Handle<ItemTurnCell>> listIcons;
  std::map<int, Handle<ItemTurnCell>> pos_Cell;
  Callback<void()> whenStopped;
  bool startTween = false;
  float curStopTime = 0, runningAgl = 0;  // where it is to stop, and where it is
  Handle<ItemTurnCell> stopCell;
  Running blinking;
};

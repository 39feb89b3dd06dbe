#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Image.h"
#include "ui/pictures/TextureKit.h"

struct BagCell;
namespace msg {
struct SCUseItem;
}

// The potion that heals the crew: a tap drinks one, a long press chooses another.
class AutoHpButton : public Component {
 public:
  // The portrait glows for so many seconds; `lasting` while an effect goes on.
  Callback<void(bool lasting, float seconds)> glow;

  void UpdateHpItem();
  void OnHpItemUsed(const std::shared_ptr<BagCell>& cell);
  void SCItemUseHandle(const msg::SCUseItem& reply);
  void SCRevcoverHp() { glow(false, 1); }

  void OnDown(PointerEvent&) override { OnClickPointerDown(); }
  void OnUp(PointerEvent& event) override;
  void OnFrame() override;

 private:
  void OnEnable() override;
  void OnClickPointerDown();
  void OnTap();
  void SetAutoHpCD(const BagCell& cell);
  Routine UseOne();

  Ui<Node> autoHpAdd{this, "autoHpAdd"};
  Ui<TextureKit> autoHpItem{this, "autoHpItem"};
  Ui<Text> autoHpText{this, "autoHpText"};
  Ui<Image> autoHpMask{this, "autoHpMask"};
  int64_t onclickTime = 0;  // server time
  bool isPointerDown = false, isLongClick = false;
  double coolsUntil = 0;  // of the game's clock
  float coolDown = 0;     // seconds
};

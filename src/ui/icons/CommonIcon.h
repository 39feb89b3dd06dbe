#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "protocol/common.h"
#include "ui/icons/CommonIconCD.h"
#include "ui/icons/ItemIconBase.h"
#include "ui/pictures/GroupSpriteKit.h"
#include "ui/pictures/TextureKit.h"

enum class IconFrameObjectType { Item, Hero, CircleHero };

// Any entry of a bag, a price or a reward as a picture in the frame of its quality, with its count:
//   Ui<CommonIcon> icon{this, "icon"};
//   icon = *reward;
class CommonIcon : public ItemIconBase {
 public:
  struct Look {
    bool isClickDesc = true;  // a click tells what it is
    bool showFrame = true, circleFrame = false, showDebris = true;
  };
  static constexpr int64_t NoCount = -1, LimitedDrop = -2;  // in place of a count

  void SetMain(const msg::ItemBase& entry) { Refresh(entry, entry.num, true); }
  void Refresh(const msg::ItemBase& item, int64_t count, bool clickEnable);
  void Refresh(const msg::ItemBase& item, int64_t count, bool clickEnable, bool showFrame, bool circleFrame = false);
  virtual void Refresh(const msg::Item& item, int64_t count, bool clickEnable, bool showFrame = true);
  using ItemIconBase::InitItem;
  void InitItem(int itemId, int itemType, int64_t amount, bool clickDesc, bool showFrame = true) {
    SetData(itemId, itemType, amount, {.isClickDesc = clickDesc, .showFrame = showFrame});
  }
  virtual void SetData(int id, int itemType, int64_t num, const Look& look);
  virtual void SetData(const std::string& iconName, TextureType type, const std::string& frameName,
                       const std::string& num);  // a picture that is no entry

  void ClickEnable(bool enable);
  void SetNumText(const std::string& text);
  void SetNumStytle(int64_t have, int64_t need);
  void SetNumberForce(bool visible);
  void SetImageMask(bool isDark) override;
  virtual void SetDark(bool isDark);
  void SetItemGot(bool isGot);
  void SetFrame(const std::string& frameName);
  void SetBindMark(bool active);
  void SetLeaderRewardMark(bool active);
  void ShowBkDebris();
  void HideBackMask();

  void OnClick(PointerEvent&) override { OnClickIcon(); }
  virtual void OnClickIcon();
  Callback<void()> ClickItemFunc;                  // in place of telling what it is
  Callback<void(const msg::ItemBase&)> ClickFunc;  // the same, with the entry

  TextureKit* icon() const;  // the picture that shows, if one does
  int ID() const { return id; }
  int Quality() const { return quality; }

  UiList<TextureKit> cons{this, "cons", 3};
  Maybe<Text> numLabel{this, "numLabel"}, leftTop{this, "leftTop"};
  Maybe<CommonIconCD> iconCDEffect{this, "iconCDEffect"};
  Setting<bool> spacileDebris{this, "spacileDebris"};  // a fragment gets its own background

  static void Blank(Node& node);

 private:
  void ShowPicture(const std::string& name, TextureType type, bool circleFrame);
  void ShowMarks(bool showDebris);
  void ShowCorner(const std::string& text);

  Maybe<GroupSpriteKit> frame{this, "frame"};
  Maybe<Node> debirs{this, "debirs"}, mask{this, "mask"}, itemGot{this, "itemGot"}, itemGotObj{this, "itemGotObj"};
  Maybe<Node> bkHero{this, "bkHero"}, bkDebris{this, "bkDebris"}, limitDropIcon{this, "limitDropIcon"};
  Maybe<Node> leaderRewardMark{this, "leaderRewardMark"}, bindMark{this, "bindMark"};
  Setting<std::vector<std::string>> CircleItemShow{this, "CircleItemShow"},
      hide{this, "hide", {"frame"}};  // names of parts
  Setting<std::vector<std::string>> hideBackMask{this, "hideBackMask"};
  Setting<bool> CanSetFrameSiblingIndex{this, "CanSetFrameSiblingIndex"};

  void SetParts(const std::vector<std::string>& names, bool active);

  bool isClickDesc = false;
  int id = 0, itemBaseType = 0, quality = 0;
  int64_t num = 0;
  std::optional<msg::ItemBase> itembase;
};
extern template ClassInfo& ClassInfo::Of<CommonIcon>();

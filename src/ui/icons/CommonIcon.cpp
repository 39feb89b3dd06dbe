#include "ui/icons/CommonIcon.h"

#include "data/common/Currencies.h"
#include "data/items/ItemLooks.h"
#include "engine/widgets/BlankLook.h"
#include "framework/log_config/UExtensions.h"
#include "queries/CurrencyFrameRangeBlo.h"
#include "ui/pages/PageManager.h"

static Class<CommonIcon> entry{"CommonIcon"};

void CommonIcon::Refresh(const msg::ItemBase& item, int64_t count, bool clickEnable) {
  itembase = item;
  SetData(item.id, item.type, count, {.isClickDesc = clickEnable});
}

void CommonIcon::Refresh(const msg::ItemBase& item, int64_t count, bool clickEnable, bool showFrame, bool circleFrame) {
  itembase = item;
  ClickEnable(clickEnable);
  SetData(item.id, item.type, count, {.isClickDesc = clickEnable, .showFrame = showFrame, .circleFrame = circleFrame});
}

void CommonIcon::Refresh(const msg::Item& item, int64_t count, bool clickEnable, bool showFrame) {
  ClickEnable(clickEnable);
  SetData(item.itemId, item.itemType, count, {.isClickDesc = false, .showFrame = showFrame});
}

void CommonIcon::SetData(int newId, int itemType, int64_t count, const Look& look) {
  id = newId;
  num = count;
  itemBaseType = itemType;
  isClickDesc = look.isClickDesc;
  ShowCorner("");
  SetNumText(CommonMethod::ParseCoinNumber(num));
  SetNumberForce(num >= 0);

  const IconParseInfo info = CommonMethod::IconParse(id, itemType, look.circleFrame);
  textureType = info.type;
  quality = info.quality;
  if (info.iconName.empty()) return Log::Error("iconName is null, id,type -> {},{}", id, itemType);
  ShowPicture(std::string(info.iconName), textureType, look.circleFrame);
  ShowMarks(look.showDebris);
  ShowCorner(info.extraPrama);
  SetFrame(std::string(CurrencyFrameRangeBlo::GetCurrencyFrame(itemType, num, info.frame, false, look.circleFrame)));
  if (!look.showFrame) SetParts(*hide, false);
  if (num == LimitedDrop) SetActiveEx(limitDropIcon, true);
  if (look.circleFrame) {
    SetActiveEx(bkHero, false);
    SetParts(*CircleItemShow, true);
  }
}

void CommonIcon::SetData(const std::string& iconName, TextureType type, const std::string& frameName,
                         const std::string& text) {
  textureType = type;
  ShowPicture(iconName, type, false);
  SetFrame(frameName);
  ShowMarks(true);
  if (leftTop) leftTop->node.SetActive(type == TextureType::EQUIP);
  SetNumText(text);
  SetNumberForce(!text.empty());
}

static std::optional<IconFrameObjectType> SlotOf(TextureType type, bool circleFrame) {
  switch (type) {
    case TextureType::None:
    case TextureType::SKILL:
    case TextureType::FLAG:
    case TextureType::EQUIP:
    case TextureType::ITEM:
    case TextureType::BG_PICTURE:
    case TextureType::TASK:
    case TextureType::SHIP:
    case TextureType::NORMAL_ICON:
      return IconFrameObjectType::Item;
    case TextureType::HERO2D:
    case TextureType::HERODebris:
      return circleFrame ? IconFrameObjectType::CircleHero : IconFrameObjectType::Hero;
    default:
      return {};
  }
}

void CommonIcon::ShowPicture(const std::string& name, TextureType type, bool circleFrame) {
  const auto slot = SlotOf(type, circleFrame);
  if (!slot) return;
  for (int i = 0; i < cons.Count(); ++i) {
    const bool isChosen = i == static_cast<int>(*slot);
    cons[i].node.SetActive(isChosen && !name.empty());
    if (!isChosen) continue;
    cons[i].SetTextureType(type);
    cons[i].SetTexture(name);
  }
  if (!CanSetFrameSiblingIndex || !frame) return;
  if (frame->node.Parent() != &node) frame->node.SetParent(&node);
  frame->node.SetIndex(0);
}

void CommonIcon::ShowMarks(bool showDebris) {
  const bool isDebris = textureType == TextureType::HERODebris;
  SetActiveEx(bkHero, textureType == TextureType::HERO2D);
  if (!debirs) return;
  debirs->SetActive(isDebris && showDebris);
  SetActiveEx(bkDebris, isDebris && spacileDebris);
}

void CommonIcon::ShowCorner(const std::string& text) {
  if (!leftTop) return;
  leftTop->node.SetActive(!text.empty());
  leftTop->SetText(text);
}

void CommonIcon::SetParts(const std::vector<std::string>& names, bool active) {
  for (const auto& name : names) SetActiveEx(FindPart(node, name), active);
}

TextureKit* CommonIcon::icon() const {
  const auto shown = std::ranges::find_if(cons, [](const auto& slot) { return slot->node.Active(); });
  return shown == cons.end() ? nullptr : shown->Get();
}

void CommonIcon::ClickEnable(bool enable) {
  auto* area = frame ? frame->node.Get<Image>() : nullptr;
  if (area) area->SetTakesPointer(enable);
}

void CommonIcon::SetNumText(const std::string& text) {
  if (!numLabel) return;
  SetNumberForce(true);
  numLabel->SetText(text);
}
void CommonIcon::SetNumberForce(bool visible) { SetActiveEx(numLabel, visible); }

void CommonIcon::SetNumStytle(int64_t have, int64_t need) { SetNumText(CommonMethod::GetNumberStyle(have, need)); }

void CommonIcon::SetImageMask(bool isDark) {
  if (icon()) SetActiveEx(mask, isDark);
}
void CommonIcon::SetItemGot(bool isGot) {
  if (!icon()) return;
  SetActiveEx(itemGot, isGot);
  SetActiveEx(itemGotObj, isGot);
}
void CommonIcon::SetDark(bool isDark) {
  if (TextureKit* shown = icon(); shown && shown->Picture()) {
    shown->Picture()->SetColor(isDark ? Color{0.3f, 0.3f, 0.3f} : Color::white);
  }
}
void CommonIcon::SetFrame(const std::string& frameName) {
  if (frame) frame->SetSpriteName(frameName);
}
void CommonIcon::SetBindMark(bool active) { SetActiveEx(bindMark, active); }
void CommonIcon::SetLeaderRewardMark(bool active) { SetActiveEx(leaderRewardMark, active); }
void CommonIcon::ShowBkDebris() { SetActiveEx(bkDebris, true); }
void CommonIcon::HideBackMask() { SetParts(*hideBackMask, false); }

void CommonIcon::OnClickIcon() {
  if (!isClickDesc) return;
  if (itembase && ClickFunc) return ClickFunc(*itembase);
  if (ClickItemFunc) return ClickItemFunc();
  if (textureType == TextureType::HERO2D) return;
  msg::ItemBase shown;
  shown.id = id;
  shown.type = itemBaseType;
  shown.num = static_cast<int32_t>(num);
  OpenPage(textureType == TextureType::EQUIP ? "EquipInfoPage" : "ItemTipsPage", shown);
}

void CommonIcon::Blank(Node& node) {
  constexpr float side = 96;
  BlankPanel(node, BlankLook::Field);
  node.rect->SetSize({side, side});
  Node& slots = MakeNode("cons", &node);
  slots.rect->Stretch();
  for (const char* name : {"Item", "Hero", "CircleHero"}) {
    Node& slot = MakeNode(name, &slots);
    slot.rect->Stretch();
    slot.rect->SetSizeDelta({-12, -12});
    TextureKit::Blank(slot);
    slot.Get<RawImage>()->SetTakesPointer(false);
    slot.Add<TextureKit>();
  }
  const auto label = [&](const char* name, Alignment alignment) {
    Text& text = BlankLabel(node, "", name, alignment);
    text.SetSize(18);
    text.SetTakesPointer(false);
  };
  label("numLabel", Alignment::LowerRight);
  label("leftTop", Alignment::UpperLeft);
}

#include "ui/icons/CommonIcon.h"

#include "data/common/Currencies.h"
#include "data/items/ItemLooks.h"
#include "engine/bundles/FindAsset.h"
#include "engine/templates/Template.h"
#include "framework/tools/UExtensions.h"
#include "queries/CurrencyFrameRangeBlo.h"
#include "ui/icons/SharedIcon.h"

static Class<CommonIcon> commonIconEntry{"CommonIcon"};

void CommonIcon::Refresh(const msg::ItemBase& entry, int64_t amount, bool clickEnable) {
  itembase = entry;
  SetData(entry.id, entry.type, amount, {.isClickDesc = clickEnable});
}

void CommonIcon::Refresh(const msg::ItemBase& entry, int64_t amount, bool clickEnable, bool showFrame,
                         bool circleFrame) {
  itembase = entry;
  count = amount;
  SetData(entry.id, entry.type, amount,
          {.isClickDesc = clickEnable, .showFrame = showFrame, .circleFrame = circleFrame});
}

void CommonIcon::Refresh(const msg::Item& stored, int64_t amount, bool clickEnable, bool showFrame) {
  InitItem(stored, amount);
  SetData(stored.itemId, stored.itemType, amount, {.isClickDesc = clickEnable, .showFrame = showFrame});
}

void CommonIcon::SetData(int newId, int itemType, int64_t amount, const Look& look) {
  id = newId;
  num = amount;
  itemBaseType = itemType;
  ClickEnable(look.isClickDesc);
  ShowCorner("");
  SetNumText(CommonMethod::ParseCoinNumber(num));
  SetNumberForce(num >= 0);

  const IconParseInfo info = CommonMethod::IconParse(id, itemType, look.circleFrame);
  type = info.type;
  quality = info.quality;
  if (info.iconName.empty()) return Log::Error("iconName is null, id,type -> {},{}", id, itemType);
  ShowPicture(std::string(info.iconName), type, look.circleFrame);
  ShowMarks(look.showDebris);
  ShowCorner(info.extraPrama);
  SetFrame(std::string(CurrencyFrameRangeBlo::GetCurrencyFrame(itemType, num, info.frame, false, look.circleFrame)));
  if (!look.showFrame) SetParts(*hide, false);
  SetActiveEx(limitDropIcon, num == LimitedDrop);
  if (look.circleFrame) {
    SetActiveEx(bkHero, false);
    SetParts(*CircleItemShow, true);
  }
}

void CommonIcon::SetData(const std::string& iconName, TextureType textureType, const std::string& frameName,
                         const std::string& text) {
  type = textureType;
  ClickEnable(false);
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
    case TextureType::NORMAL_ICON: return IconFrameObjectType::Item;
    case TextureType::HERO2D:
    case TextureType::HERODebris: return circleFrame ? IconFrameObjectType::CircleHero : IconFrameObjectType::Hero;
    default: return {};
  }
}

void CommonIcon::ShowPicture(const std::string& name, TextureType textureType, bool circleFrame) {
  const auto slot = SlotOf(textureType, circleFrame);
  if (!slot) return;
  for (int i = 0; i < cons.Count(); ++i) {
    const bool isChosen = i == static_cast<int>(*slot);
    cons[i].node.SetActive(isChosen && !name.empty());
    if (!isChosen) continue;
    cons[i].SetTextureType(textureType);
    cons[i].SetTexture(name);
  }
  if (!CanSetFrameSiblingIndex || !frame) return;
  if (frame->node.Parent() != &node) frame->node.SetParent(&node);
  frame->node.SetIndex(0);
}

void CommonIcon::ShowMarks(bool showDebris) {
  const bool isDebris = type == TextureType::HERODebris;
  SetActiveEx(bkHero, type == TextureType::HERO2D);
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

// A press that the icon does nothing with belongs to the card below it.
void CommonIcon::ClickEnable(bool enable) {
  isClickDesc = enable;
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
  CommonMethod::ShowDescription(id, type, itemBaseType, num);
}

// An icon that no template has dressed gets the parts of the shared one.
void CommonIcon::Blank(Node& node) {
  const auto plain = FindAsset<Template>("builtin/Prefabs/CommonIcon");
  if (!plain) return;
  node.GetOrAdd<Rect>().SetSize(plain->Root().rect->Size());
  for (const Node* part : plain->Root().Children()) Copy(*part, &node).SetName(part->Name());
}

template ClassInfo& ClassInfo::Of<CommonIcon>();

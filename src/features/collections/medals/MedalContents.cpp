/*
 * Fills the detail side of the medal tabs. Each RefreshRight looks up the row of curData.tableId
 * in the table for its kind: a medal becomes lines of text, a chat style sample bubbles, a title a
 * picture with an effect, and an announcement a sprite. Chat sides and titles keep the effects
 * they start and clear them before they show the next.
 */
#include "features/collections/medals/MedalContents.h"

#include "base/Text.h"
#include "data/common/Texts.h"
#include "ui/kit/FlowLayout.h"

static Class<MedalContent> medalContentEntry{"MedalContent"};
static Class<MedalChatSide> medalChatSideEntry{"MedalChatSide"};
static Class<MedalChatContent> medalChatContentEntry{"MedalChatContent"};
static Class<MedalTitleContent> medalTitleContentEntry{"MedalTitleContent"};
static Class<MedalMarqueeContent> medalMarqueeContentEntry{"MedalMarqueeContent"};

// Table values can be passed in unchecked, as 0 or less plays nothing; callers must allow for null
// in return.
static CommonEffectManager::Effect PlayMedalEffect(int effectId, Node& anchor) {
  if (effectId <= 0) return nullptr;
  return CommonEffectManager::Instance().PlayEffectImmediate(static_cast<CommonEffectResId>(effectId), &anchor);
}

void MedalContent::RefreshRight() {
  const auto* row = MedalModelManager::Instance().GetTableMedal(curData.tableId);
  // Without a row there are no parts, so the heading is hidden and no lines are shown. A text of
  // "a;b;c" gives three lines and a heading that counts 3.
  const auto parts = row ? text::Split(row->specialInfo, ";") : std::vector<std::string_view>();
  infoText1.SetActive(row != nullptr);
  infoText1 = fmt::format("Contains {} personalized items", parts.size());
  infoTexts.Show(parts, [](Text& line, std::string_view part) { line.SetText(std::string(part)); });
}

// --- chats

void MedalChatSide::Show(const Dress& dress) {
  // Comes first, or the effects of the style shown before would go on beneath the new ones.
  Clear();
  chatKit = dress.sprite.empty() ? theme::Paint::Card : theme::Paint::Ribbon;
  if (!dress.color.empty()) chatText->SetColor(CommonMethod::HexToColor(dress.color));
  if (dress.padding != Padding()) chatKit->node.Get<FlowLayout>()->SetPadding(dress.padding);
  // Effects and anchors are paired by position, so a list must keep the order of the anchors and
  // not be longer than they are.
  for (size_t i = 0; i < dress.effects.size(); ++i) PlayOn(dress.effects[i], anchors[i]);
}

void MedalChatSide::PlayOn(int effectId, Node& anchor) {
  // Keeps only effects that did start, so Clear can call each one without a check.
  if (auto effect = PlayMedalEffect(effectId, anchor)) effects.push_back(std::move(effect));
}

void MedalChatSide::Clear() {
  for (const auto& effect : std::exchange(effects, {})) effect->Clear();
}

void MedalChatContent::RefreshRight() {
  const auto* row = MedalModelManager::Instance().GetTableMedalChat(curData.tableId);
  if (!row) return;
  // Both sides share the text colour and effectID, but each has its own icon, corner effects and
  // padding.
  own->Show({row->chatIcon,
             row->chatColor,
             {row->leftTopSelf, row->rightTopSelf, row->leftBottomSelf, row->rightBottomSelf, row->effectID},
             {float(row->left), float(row->right), float(row->top), float(row->bottom)}});
  opposite->Show(
      {row->chatIconEnemy,
       row->chatColor,
       {row->leftTopOpposite, row->rightTopOpposite, row->leftBottomOpposite, row->rightBottomOpposite, row->effectID},
       {float(row->oppositeLeft), float(row->oppositeRight), float(row->oppositeTop), float(row->oppositeBottom)}});
  // Empty effects and default padding make Show play nothing and leave the layout's padding as it
  // is.
  bubble->Show({row->bubbleIcon, row->bubbleColor, {}, {}});
}

// Each preview shows just the arrow that leads to the other: the left one over the head, the right
// one in the chat.
void MedalChatContent::ShowPreview(bool isOverHead) {
  inChat->SetActive(!isOverHead);
  overHead->SetActive(isOverHead);
  leftArrowBtn.SetActive(isOverHead);
  rightArrowBtn.SetActive(!isOverHead);
}

// --- titles and announcements

void MedalTitleContent::RefreshRight() {
  const auto* row = MedalModelManager::Instance().GetTableMedalTitle(curData.tableId);
  if (!row) return;
  ShowTitle(*row, titleKit, *spriteAnimation);
  // A rate of 0 or less counts as not set and falls back to 1, since a scale of 0 would make the
  // title vanish.
  titleKit->node.SetLocalScale(Vec3::one * (row->reduceRate > 0 ? row->reduceRate : 1));
  LoadEffect(row->effectId);
}

void MedalTitleContent::LoadEffect(int effectId) {
  if (commonTitleEffect) commonTitleEffect->Clear();
  // Assigned even if no effect is due: the null that comes back then replaces the cleared one.
  commonTitleEffect = PlayMedalEffect(effectId, *titleEffectParent);
}

void MedalMarqueeContent::RefreshRight() {
  const auto* row = MedalModelManager::Instance().GetTableMedalMarquee(curData.tableId);
  if (row) marqueeKit = row->rightIcon;
}

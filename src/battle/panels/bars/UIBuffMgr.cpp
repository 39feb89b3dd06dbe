/*
 * Keeps at most one icon per buff for the hero given to Init and ignores buffs mounted on others.
 * OnBuffOn adds or refreshes an icon, and OnBuffOff removes it or lowers its number. Both return
 * true only when they touched an icon, which tells the caller whether to redraw.
 */
#include "battle/panels/bars/UIBuffMgr.h"

#include "battle/buffs/BattleHeroBuffMgr.h"
#include "battle/buffs/OverlayBattleBuff.h"
#include "battle/units/BattleHero.h"
#include "tables/TableBuffView.h"
#include "ui/pictures/ShowPicture.h"

BattleBuffBase* BuffIcon::GetBuff() const { return buff; }

void BuffIcon::SetData(BattleBuffBase& shown) {
  buff = shown;
  ShowPicture(*icon, TextureType::BUFF, shown.buffIconName);
  const auto* stacks = dynamic_cast<const OverlayBattleBuff*>(&shown);
  numLabel.SetActive(stacks);
  // Capped for display: 7 stacks with a maximum of 5 show as 5.
  if (stacks) numLabel = std::min(stacks->overlayNum(), stacks->maxOverlayNum);
}

void UIBuffMgr::Init(BattleHero& hero) { mountHero = hero; }

void UIBuffMgr::UpdateBuffIcons() {
  ClearBuffIconCache();
  if (!mountHero || !mountHero->buffMgr) return;
  for (BattleBuffBase* buff : mountHero->buffMgr->GetShownBuffs()) OnBuffOn(buff);
}

void UIBuffMgr::ClearBuffIconCache() {
  for (BuffIcon* icon : std::exchange(buffIconCache, {})) DestroyNow(&icon->node);
}

// An icon whose buff is gone returns null from GetBuff, so a search for null finds such icons
// until none is left.
void UIBuffMgr::DropIconsOfLostBuffs() {
  while (BuffIcon* lost = IconOf(nullptr)) Remove(*lost);
}

void UIBuffMgr::Remove(BuffIcon& icon) {
  std::erase_if(buffIconCache, [&](BuffIcon* each) { return each == &icon; });
  DestroyNow(&icon.node);
}

bool UIBuffMgr::IsOfHero(const BattleBuffBase* buff) const {
  return buff && mountHero && buff->mounter.Get() == mountHero.Get();
}

BuffIcon* UIBuffMgr::IconOf(const BattleBuffBase* buff) const {
  const auto found = std::ranges::find_if(buffIconCache, [&](BuffIcon* icon) { return icon->GetBuff() == buff; });
  return found == buffIconCache.end() ? nullptr : found->Get();
}

bool UIBuffMgr::OnBuffOn(BattleBuffBase* buff) {
  if (!IsOfHero(buff) || !buff->GetDictBuffView() || buff->GetDictBuffView()->BuffIcon.empty()) return false;
  BuffIcon* icon = IconOf(buff);
  // A buff reported again reuses its icon, so more stacks change the number and add no second
  // icon.
  if (!icon) icon = buffIconCache.emplace_back(buffIconPrefab.Copy());
  icon->SetData(*buff);
  return true;
}

bool UIBuffMgr::OnBuffOff(BattleBuffBase* buff) {
  BuffIcon* icon = IsOfHero(buff) ? IconOf(buff) : nullptr;
  if (!icon) return false;
  // Going off may cost a stacking buff only some of its stacks: with 2 left, the icon stays and
  // shows 2.
  if (const auto* stacks = dynamic_cast<OverlayBattleBuff*>(buff); stacks && stacks->overlayNum() > 0) {
    icon->SetData(*buff);
  } else {
    Remove(*icon);
  }
  return true;
}

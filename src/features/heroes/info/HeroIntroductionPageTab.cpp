/*
 * Presents a hero on pages to swipe through and decides which of them exist for it. SetPage
 * settles the visible pages and their number, RefreshData fills them, and the ways into the tab
 * differ in whether the scroll also returns to its start. The hero is held in m_curHero and must
 * be set before either runs. The surrounding screen, which may be absent, has a say too: its
 * style, its parameters and the kind of member shown hide or move parts. Story heroes get a
 * separate part in place of the pages.
 */
#include "features/heroes/info/HeroIntroductionPageTab.h"

#include "base/Cells.h"
#include "data/common/Qualities.h"
#include "data/heroes/HeroData.h"
#include "features/heroes/group/CommentPage.h"
#include "features/heroes/UIFormationPage.h"
#include "framework/switches/SwitchManager.h"
#include "queries/HeroAwakeBlo.h"
#include "queries/TableHeroBlo.h"
#include "queries/TableHomeLandBlo.h"

static Class<HeroIntroductionPageTab> heroIntroductionPageTabEntry{"HeroIntroductionPageTab"};

static bool IsFeatureOpen(ModuleSwitchType type) { return SwitchManager::Instance().GetSwitchStatesBySwitchType(type); }

void HeroIntroductionPageTab::OnShowTab() {
  UIFormationTab::OnShowTab();
  m_curHero = ShownHero();
  // The hero has to be set by now, since the number of pages depends on it.
  ResetLayout();
  RefreshData();
}

void HeroIntroductionPageTab::ReShowTab() {
  // The pages are counted anew without a reset of the position, unlike in OnShowTab.
  SetPage();
  RefreshData();
}

void HeroIntroductionPageTab::SwitchHero(const std::shared_ptr<HeroData>& hero) {
  constexpr int pageOfIsland = 4;
  // Nothing is redrawn for the same hero or for none, though a null is stored.
  if (std::exchange(m_curHero, hero) == hero || !hero) return;
  // The index counts from 0. If the player is on the island page and the new hero has no island
  // row, that page is about to vanish, so the scroll goes back to the start; otherwise the
  // position is left alone.
  const bool isGone =
      m_mainScrollRect->CurPageIndex == pageOfIsland && !TableHomeLandBlo::GetHomeHeroById(hero->heroId);
  if (isGone) {
    ResetLayout();
  } else {
    SetPage();
  }
  RefreshData();
}

void HeroIntroductionPageTab::ResetLayout() {
  SetPage();
  m_mainScrollRect->ResetPoistion();
}

void HeroIntroductionPageTab::OnFrame() {
  constexpr int wantedPage = 2;
  // Taking the flag clears it in the same step, so the turn below happens once for each time it is
  // set.
  if (!std::exchange(isGuideFlag, false)) return;
  m_mainScrollRect->CurPageIndex = wantedPage;
  m_mainScrollRect->UpateTweenProperty(wantedPage);
  m_mainScrollRect->Play();
}

// A guest has only the first two pages.
void HeroIntroductionPageTab::SetPage() {
  const auto* screen = Screen();
  const bool isGuest = m_curHero && m_curHero->IsValidDemoHero();
  // A hero that isn't owned and no longer passes as a demo, yet still has an end time, is reset
  // before its pages are chosen.
  if (m_curHero && !isGuest && !m_curHero->isHave && m_curHero->demoEndTime > 0) m_curHero->ResetHero();
  const bool isOnlyCollected = screen && screen->Params().GetOr(UIFormationPageParam{}).IsPokedexDontHaveHero;
  // The overview and the properties are counted in advance, as nothing below hides them.
  int count = 2;
  const auto show = [&](Node& page, bool isShown) {
    // Being a guest overrules every condition passed in. A guest ends at 2 pages, and a hero for
    // whom all four further ones are shown at 6.
    page.SetActive(isShown && !isGuest);
    count += isShown && !isGuest ? 1 : 0;
  };
  show(*assistPage, SwitchManager::Instance().GetShowSwitchStates("HeroAssist"));
  show(m_HeroExtraProperty->node, !isOnlyCollected);
  show(*islandPage, m_curHero && IsFeatureOpen(ModuleSwitchType::Switch_HomeLand) &&
                        TableHomeLandBlo::GetHomeHeroById(m_curHero->heroId));
  show(*alliancePage, IsFeatureOpen(ModuleSwitchType::Switch_AllianceFetters));
  // Has to match the pages switched on above, so it comes after the last of them.
  m_mainScrollRect->SetPageCount(count);
}

void HeroIntroductionPageTab::RefreshData() {
  if (!m_curHero) return;
  // Of an assistant, what it gives as one comes first.
  const auto* screen = Screen();
  const bool isAssistant = screen && screen->memberType == BattleORSubMember::SubMember;
  // With the overview at index 0 this puts the page at 1 for an assistant and at 3 for others.
  assistPage->SetIndex(overviewPage->Index() + (isAssistant ? 1 : 3));
  const bool isStoryOnly = PokedexIntro::IsStoryOnly(*m_curHero);
  m_nameText = m_curHero->GetHeroName();
  m_qualityText = isStoryOnly ? "N" : std::string(CommonMethod::HeroQualityToString(m_curHero->heroQuality));
  m_PokedexPart.SetActive(isStoryOnly);
  m_mainScrollRect.SetActive(!isStoryOnly);
  // ShowOverview may hide the stars again for a hero that is merely in the collection, so it has
  // to run after this.
  m_HeroStar.SetActive(!isStoryOnly);
  if (isStoryOnly) return m_PokedexPart->Show(m_curHero->heroId);

  ShowOverview();
  m_PropertyPage->InitPropertyData(*m_curHero);
  m_SubMemberTab->SetSubMemberTabData(*m_curHero);
  m_HeroExtraProperty->RefreshData(m_curHero);
  SetHomeSkillInfo();
}

void HeroIntroductionPageTab::ShowOverview() {
  const auto* screen = Screen();
  const bool isOther = screen && screen->formationStyle == FormationStyle::OTHER;
  const bool isOnlyCollected = screen && screen->Params().GetOr(UIFormationPageParam{}).IsPokedexDontHaveHero;
  // The button needs an owned hero, a screen that isn't in the style OTHER, and its switch.
  attrSourceObj.SetActive(m_curHero->isHave && !isOther && SwitchManager::Instance().GetSwitchStates("AttributeFrom"));
  m_fightpowerText = ToInt<int64_t>(m_curHero->GetFightPower());
  m_fightpowerText.SetActive(!isOnlyCollected);
  m_HeroStar->SetStar(m_curHero->star, m_curHero->GetMaxStarLevel());
  m_HeroStar.SetActive(!isOnlyCollected);
  m_ExpeditionSkillText = m_curHero->GetHeroExpeditionSkillDes();
  // Without a table row the texts, the graph and the skills keep what they showed before.
  if (const auto* row = m_curHero->heroData) {
    m_target = TableTextBlo::TransferText(row->heroAttackTarget);
    m_heroStyle = TableTextBlo::TransferText(row->heroStyle);
    m_heroAbility = TableTextBlo::TransferText(row->heroAbility);
    m_characteristic = TableTextBlo::TransferText(row->heroFeature);
    // An empty graph cell still returns true, so the skills are refreshed; one with the wrong
    // number of values skips them.
    if (m_PropertyGraph->Show(row->heroGraph)) ShowSkillDetial();
  }
}

// Awakened heroes are proud of other skills.
void HeroIntroductionPageTab::ShowSkillDetial() {
  const auto* awakened =
      m_curHero->awakeLevel > 0 ? HeroAwakeBlo::GetAllHeroAwakeUnlockByHeroId(m_curHero->heroId) : nullptr;
  // Falls back to the usual skills if the hero isn't awakened or has no awakening row. heroData is
  // read unchecked, so call this only where the row is known to exist, as ShowOverview does.
  const auto skills = Numbers(awakened ? awakened->skillInstro : m_curHero->heroData->skillsIntroduction);
  m_HeroSkillIntro.Show(skills, [this](SkillIntroductionItem& item, int id) { item.InitSkillDes(*m_curHero, id); });
}

void HeroIntroductionPageTab::SetHomeSkillInfo() {
  heroHomeSkill.Show(HomeSkill::Of(m_curHero->heroId), [this](HeroHomeSkillCell& cell, const HomeSkill& skill) {
    cell.SetHeroHomeSkillItem(*m_curHero, skill);
  });
}

void HeroIntroductionPageTab::OpenComments() {
  if (m_curHero) OpenPage<CommentPage>({.heroId = m_curHero->heroId});
}

/*
 * Runs the panel beside a hero page, whose halves can be shown together or the right one alone.
 * The callers pass in a hero or an item id, and nothing of it is kept here, so a changed hero has
 * to be passed to Refresh again.
 */
#include "features/heroes/info/DetailPage.h"

#include "data/heroes/HeroData.h"
#include "tables/TableTextBlo.h"

static Class<DetailPage> detailPageEntry{"DetailPage",
                                         {{"OnShowResClick", &DetailPage::OnShowResClick},
                                          {"OnHidePopuleWindowClick", &DetailPage::OnHidePopuleWindowClick}}};

void DetailPage::OnShowPopuleWindowClick(const HeroData& hero) {
  node.SetActive(true);
  left.SetActive(true);
  right.SetActive(true);
  m_sourceScroll->InitScrollView(hero.heroFragItemId);
  Refresh(hero);
}

void DetailPage::Refresh(const HeroData& hero) {
  m_PropPage->InitPropertyData(hero);
  if (m_NameText) m_NameText->SetText(hero.GetHeroName());
  if (m_DesText) m_DesText->SetText(hero.GetHeroExpeditionSkillDes());
  if (m_LvText) m_LvText->SetText(T("lv", hero.level));
}

// Leaves the visibility as it is, unlike the overload for a hero.
void DetailPage::OnShowPopuleWindowClick(int itemId) { m_sourceScroll->InitScrollView(itemId); }

void DetailPage::OnShowSourceWindow(const HeroData& hero) {
  node.SetActive(true);
  left.SetActive(false);
  right.SetActive(true);
  m_sourceScroll->InitScrollView(hero.heroFragItemId);
}

void DetailPage::OnShowResClick() {
  // With either tween missing a press does nothing, and m_isShow does not flip either.
  if (!LeftTween || !RightTween) return;
  m_isShow = !m_isShow;
  node.SetActive(true);
  LeftTween->Play(m_isShow);
  RightTween->Play(m_isShow);
}

void DetailPage::OnHidePopuleWindowClick() {
  node.SetActive(false);
  if (LeftTween) LeftTween->ResetToBeginning();
  if (RightTween) RightTween->ResetToBeginning();
}

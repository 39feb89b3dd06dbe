/*
 * Fills a panel with the details of one piece, found by its chess id. SetData goes from the piece
 * to its auto-chess hero and on to the general hero table, then fills texts, stars, skills,
 * properties and group badges. A press on a badge opens the detail panel with the same index, so
 * badges, parsed group ids and detail panels must keep one order. Scrolling, choosing another
 * badge or closing hides the details that are open.
 */
#include "features/auto_chess/panels/ACChessInfoPanel.h"

#include "data/player/PlayerRoleData.h"
#include "engine/widgets/Button.h"
#include "features/auto_chess/panels/ChessProperties.h"
#include "queries/AutoChessBlo.h"
#include "queries/TableHeroBlo.h"
#include "tables/TableTextBlo.h"

static Class<ACChessInfoPanel> acChessInfoPanelEntry{"ACChessInfoPanel"};

void ACChessInfoPanel::OnCreate() {
  for (int i = 0; i < GroupSprites.Count(); ++i) {
    GroupSpriteKit& slot = GroupSprites[static_cast<size_t>(i)];
    // The index is captured by value, so each button keeps its own slot number after the loop has
    // moved on.
    slot.node.GetOrAdd<Button>().onClick.Add([this, i] { OnSelectGroup(i); });
    if (slot.Image()) slot.Image()->SetTakesPointer(true);
  }
}

void ACChessInfoPanel::SetData(int id) {
  chessId = id;
  const auto* chess = AutoChessBlo::GetChessTable(chessId);
  const auto* row = chess ? AutoChessBlo::GetChessHero(chess->heroId) : nullptr;
  const auto* hero = row ? tableHeroDao.GetById(row->heroId) : nullptr;
  if (!hero || !Role().GetHeroData(row->heroId)) return;

  heroName = TableTextBlo::TransferText(hero->heroName);
  heroTargetType = TableTextBlo::TransferText(hero->heroAttackTarget);
  if (heroType) heroType->SetText(TableTextBlo::TransferText(row->heroStyle));
  if (costText) costText->SetText(fmt::format("x {}", chess->buyPrice));
  if (heroIcon) heroIcon->SetMain(TableHeroBlo::GetHeroIcon(row->heroId, 0));
  const auto* rarity = AutoChessBlo::GetTableRareByRare(row->rare);
  if (RareSprite && rarity) RareSprite->SetSpriteName(rarity->rareFlagIcon);
  // A piece with two stars lights the first two nodes and turns the rest off.
  for (int i = 0; i < heroStars.Count(); ++i) heroStars[static_cast<size_t>(i)].SetActive(i < chess->star);

  auto skills = ActiveSkillsOf(*chess);
  // Passive skills are appended, so they follow the active ones in the list.
  std::ranges::copy(PassiveSkillsOf(*chess), std::back_inserter(skills));
  skill1.Show(skills, [](SkillIntroductionItem& item, int skill) { item.InitSkillDes(skill); });
  ShowProperties(topPropValues, *chess);
  ShowProperties(propValues, *chess);
  ShowGroups(AutoChessBlo::ParseGroups(row->acHeroGroups));
  node.SetActive(true);
  // Called by hand so that the arrows fit the new content and details of the former piece are
  // hidden, without waiting for a scroll. The argument is not read.
  OnScrollValueChanged({});
}

void ACChessInfoPanel::ShowGroups(const std::vector<int>& ids) {
  for (size_t i = 0; i < GroupSprites.size(); ++i) {
    GroupSpriteKit& slot = GroupSprites[i];
    const auto* group = i < ids.size() ? AutoChessBlo::GetGroup(ids[i]) : nullptr;
    if (i < ids.size() && !group) continue;
    // Here group is null only for slots beyond the list: with two ids, the third and fourth badges
    // are hidden.
    slot.node.SetActive(group);
    if (group) slot.SetSpriteName(group->altasName);
  }
}

void ACChessInfoPanel::OnScrollValueChanged(Vec2) {
  const Rect& content = scroll->Content();
  const float above = content.Anchored().y;
  // The down arrow shows while content remains below the view. With a view of 400 and content of
  // 1000, it shows at offset 0 (400 < 1000) and goes at 600 (400 < 400 fails).
  downArrow.SetActive(scroll->Viewport().Size().y < content.Size().y - above);
  // The small margin keeps a tiny offset at the top from showing the arrow.
  upArrow.SetActive(above > 0.1f);
  HideDetails();
}

void ACChessInfoPanel::HideDetails() {
  for (const auto& panel : detailPanels) {
    if (panel->node.Active()) panel->Close();
  }
}

void ACChessInfoPanel::Close() {
  node.SetActive(false);
  HideDetails();
}

void ACChessInfoPanel::OnSelectGroup(int index) {
  constexpr int anyNumber = 100;  // all steps read as reached
  HideDetails();
  const auto* chess = AutoChessBlo::GetChessTable(chessId);
  const auto* row = chess ? AutoChessBlo::GetChessHero(chess->heroId) : nullptr;
  const auto ids = AutoChessBlo::ParseGroups(FieldOr(row, &TableAutoChessHero::acHeroGroups, ""));
  const auto i = static_cast<size_t>(index);
  // Both bounds matter: a press on a badge beyond the hero's groups, or without a panel of its
  // own, opens nothing.
  if (i < ids.size() && i < detailPanels.size()) detailPanels[i].SetData(ids[i], anyNumber);
}

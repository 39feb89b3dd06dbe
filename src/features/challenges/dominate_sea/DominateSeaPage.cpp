/*
 * Draws the state held by DominateSeaData and hands the clicks back to it; the page itself stores
 * nothing of the challenge. Opening it subscribes to the events, draws what is already known and
 * then asks the server for news, unless the player has just come from arranging the formation.
 * Each answer changes the data first, and the event raised there leads to DoRefresh, which redraws
 * places, level and buttons together. Chat from the team takes its own path, straight to the
 * bubble of the sender.
 */
#include "features/challenges/dominate_sea/DominateSeaPage.h"

#include "base/Text.h"
#include "common/PageShortcuts.h"
#include "data/common/Qualities.h"
#include "data/player/PlayerData.h"
#include "features/chat/ChannelChatPageParam.h"
#include "features/chat/Events.h"
#include "features/heroes/formation/FormationOperatePageParams.h"
#include "features/team/Events.h"
#include "features/team/targets/TargetTabData.h"
#include "features/team/TeamPageParam.h"
#include "features/team/TeamTools.h"
#include "queries/TableDominateBossBlo.h"
#include "queries/TableHeroBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableConfig.h"
#include "ui/shared_pages/ExplainType.h"

static Class<UIDSLevelDisplay> uiDSLevelDisplayEntry{"UIDSLevelDisplay"};
static Class<UIDSTeamHero> uiDSTeamHeroEntry{"UIDSTeamHero"};
// A row that opens the limit challenge names "BloodyFight2Page": this name belongs to the team's mode.
static PageClass<DominateSeaPage> dominateSeaPageEntry{"DominateSeaPage"};

static DominateSeaData& Challenge() { return Data<DominateSeaData>(); }

// Passes on the shared formation itself, not a clone. SetTeamData and SetSingleData update that
// same object in place once it exists.
static void ArrangeHeroes() {
  OpenPage("FormationDSOperatePage", FormationOperatePageParams{.formationData = Challenge()._formation});
}

void UIDSLevelDisplay::Refresh(const TableDominateBoss& level) {
  using TheRoadOfTheStrong::DSLevelData;
  const auto progress = DSLevelData(level).ProgressState();
  levelNameTxt = T("Chapter_Num", level.level);
  resetNum = fmt::format("X{}", Challenge()._haveResetNum);
  // Both arrows rely on ids that run from 1 to the number of levels: of 12, level 1 has no way
  // back and level 12 none forward.
  prevBtn.SetActive(level.id != 1);
  nextBtn.SetActive(level.id != std::ssize(TableDominateBossBlo::GetAllLevelInfos()));
  // The level that is fought next shows neither icon, since its progress is Current.
  finishedIcon.SetActive(progress == DSLevelData::Passed);
  cantChooseIcon.SetActive(progress == DSLevelData::NotReached);
  SetBossPic(level);
}

void UIDSLevelDisplay::SetBossPic(const TableDominateBoss& level) {
  heroTex = level.picture;
  if (!level.levelName.empty()) heroNameTxt = TableTextBlo::GetModuleText(level.levelName);
}

void UIDSLevelDisplay::OnInfoBtn() { CommonMethod::OpenExplainPage(ExplainType::DominateSea); }
void UIDSLevelDisplay::OnNextBtn() { Challenge().ToNextLevel(); }
void UIDSLevelDisplay::OnPrevBtn() { Challenge().ToPrevLevel(); }
void UIDSLevelDisplay::OnResetBtn() { Challenge().CSResetDominateSea(); }

void UIDSTeamHero::SetData(const TheRoadOfTheStrong::DSHeroData* hero) {
  icon.SetActive(hero);
  emptyImg.SetActive(!hero);
  selfImg.SetActive(hero && hero->IsSelfHero());
  readyImg.SetActive(hero && hero->isReady);
  nameTxt = hero ? hero->playerName : "";
  // An empty place also loses its bubble, and the return keeps the lookups below from reading a
  // hero that is not there. For a hero who stays, the bubble is left alone, so a refresh does not
  // cut off what they say.
  if (!hero) return bubble.SetActive(false);
  const int quality = TableHeroBlo::GetHeroQuality(hero->heroId);
  icon->SetData(std::string(TableHeroBlo::GetHeroIcon(hero->heroId, hero->fashionId)), TextureType::HERO2D,
                std::string(CommonMethod::GetHeroQualityFrameName(quality)), "");
}

void UIDSTeamHero::OnClickHero() { ArrangeHeroes(); }

void DominateSeaPage::DoOpen() {
  QXPage::DoOpen();
  using namespace CommonEvent;
  On(ON_DOMINATESEA_FORMATION_UPDATE, &DominateSeaPage::DoRefresh);
  On(ON_DOMINATESEA_LEVELINFO_UPDATE, &DominateSeaPage::DoRefresh);
  // A change in the team can change who fights, so the challenge is asked for again; the page is
  // redrawn when the answer raises its event.
  On(ON_UPDATE_TEAM_INFO, [] { DominateSeaData::CSGetTimeLimitDominateSea(); });
  On(ON_DOMINATESEA_TEAM_CHAT, &DominateSeaPage::OnChat);
  Challenge().IsInDominateSeaPage = true;
  // Draws the stored state at once, so the page does not wait for the answer to the request below.
  DoRefresh();
  // Who has just arranged their heroes keeps them so.
  if (!std::exchange(Challenge().ReturnFromOperaPage, false)) DominateSeaData::CSGetTimeLimitDominateSea();
}

void DominateSeaPage::DoClose(bool immediately) {
  Challenge().IsInDominateSeaPage = false;
  QXPage::DoClose(immediately);
}

void DominateSeaPage::DoRefresh() {
  RefreshFormation();
  RefreshLevelInfo();
  RefreshBtnState();
}

void DominateSeaPage::RefreshFormation() {
  // Places are filled in the order of _heros, not by battle position. With two heroes, places 0
  // and 1 are filled and the rest get null and show as empty.
  for (int slot = 0; slot < heroSolts.Count(); ++slot) heroSolts[slot].SetData(At(Challenge()._heros, slot));
}

void DominateSeaPage::RefreshLevelInfo() {
  const auto* level = Challenge().GetCurDisplayLvData();
  // Before the server has told of the challenge there is no level to show, and this part of the
  // page stays as it is.
  if (!level) return;
  levelDisplay->Refresh(*level);
  // The note appears only when more than one player is needed: 2 gives the text, 1 clears it.
  heroNumLimitTxt = level->leastPlayerNumber > 1 ? T("StrongRoad_LeastMember", level->leastPlayerNumber) : "";
  recommendHeroTxt = Challenge().GetRecomandHeroText();
  // The same test decides the icon and the list of rewards, so the two always agree.
  const bool isDouble = Challenge().HasRecomandHeros();
  doubleIcon.SetActive(isDouble);
  rewardsTsm = CommonMethod::ParseItemBase(isDouble ? level->doubleDiamond : level->defaultDiamond);
}

void DominateSeaPage::RefreshBtnState() {
  const bool isInTeam = TeamTools::PlayerIsInTeam(), leads = TeamTools::PlayerIsTeamLeader();
  const auto* own = Challenge().GetDSHero(Me().playerId);
  // A player with no entry in _heros counts as not ready.
  const bool isReady = own && own->isReady;
  chatBtn.SetActive(isInTeam);
  quickTeam.SetActive(!isInTeam);
  checkTeamBtn.SetActive(isInTeam);
  // Alone or as leader one starts the fight; another member gets the ready button in its place,
  // and the cancel button once the server has confirmed them as ready.
  startChallengeBtn.SetActive(!isInTeam || leads);
  setReadyBtn.SetActive(isInTeam && !leads && !isReady);
  cancelReadyBtn.SetActive(isInTeam && isReady);
}

// "Text" and the words, or "Voice", a recording, and what was understood of it.
static std::string WordsOfChat(std::string_view content) {
  constexpr std::string_view textHead = "Text", voiceHead = "Voice";
  // Just the head is cut off: "TextHello" gives "Hello". Content with neither head gives an empty
  // string, which OnChat ignores.
  if (content.starts_with(textHead)) return std::string(content.substr(textHead.size()));
  if (!content.starts_with(voiceHead)) return "";
  const auto parts = text::Split(content, TableConfig::VoiceTextHead);
  return parts.empty() ? "" : std::string(parts.back());
}

void DominateSeaPage::OnChat(int64_t fromId, const std::string& content) {
  const std::string words = WordsOfChat(content);
  if (words.empty()) return;
  for (int slot = 0; slot < heroSolts.Count(); ++slot) {
    const auto* hero = At(Challenge()._heros, slot);
    // Uses the same index as RefreshFormation, so the bubble opens at the place that shows this
    // hero. A leader with two heroes speaks from both places.
    if (hero && hero->playerId == fromId) heroSolts[slot].Say(words);
  }
}

void DominateSeaPage::OnChatBtn() {
  OpenPage("UIChannelPage", ChannelChatPageParam{.chatType = ChatType::Chanel_Team});
}
void DominateSeaPage::OnQuickTeamBtn() {
  // Looks for a team for the level that is fought next, even while another one is shown.
  TeamTools::OpenSwiftTeam(TeamTargetType::DominateSea, Challenge()._curLevelId);
}
void DominateSeaPage::OnCheckTeamBtn() { OpenPage("TeamPage", TeamPageParam{.hideFormationBtn = true}); }
void DominateSeaPage::OnCheckArrayBtn() { ArrangeHeroes(); }
// Who may start, and what is sent, is decided in CSStartDominateFight; the button's visibility is
// not the only check.
void DominateSeaPage::OnStartChallengeBtn() { Challenge().CSStartDominateFight(); }

template ClassInfo& ClassInfo::Of<UIDSLevelDisplay>();
template ClassInfo& ClassInfo::Of<UIDSTeamHero>();

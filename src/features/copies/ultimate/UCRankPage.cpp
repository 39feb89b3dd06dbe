/*
 * Shows the ranking and lets a press on a player ask for that player's details. Opening the page
 * subscribes to On_UCRankUpdate and then asks the server; the reply is stored in
 * UltimateChallengeData, whose event makes RankUpdate repaint the title, the podium, the list and
 * the player's own line. Podium cards and list rows keep a reference to their player for a later
 * press.
 */
#include "features/copies/ultimate/UCRankPage.h"

#include "common/Requests.h"
#include "data/player/PlayerData.h"
#include "features/copies/Events.h"
#include "features/copies/ultimate/TableUltimateChallengeBlo.h"
#include "features/copies/ultimate/UltimateChallengeData.h"
#include "ui/effects/UIEffectManager.h"
#include "ui/pictures/ShowPicture.h"

static Class<UCTopRankInfo> uCTopRankInfoEntry{"UCTopRankInfo"};
static Class<UCNormRankInfo> uCNormRankInfoEntry{"UCNormRankInfo"};
static PageClass<UCRankPage> uCRankPageEntry{"Challenge/UltimateChallengeRankPage"};

using Info = msg::PlayerDisplayInformation;

// The view points into the info itself, so use it while the info is still held.
static std::string_view FaceOf(const msg::Ref<Info>& info) { return info ? std::string_view(info->icon) : ""; }

static std::string NameWithServer(const msg::Ref<Info>& info) {
  return info ? T("Integral_Ending", int{info->serverId}, info->nickName) : "";
}

// An empty podium card or a player without information makes the press do nothing.
static void AskAbout(const msg::Ref<msg::UltimateRankPlayer>& player) {
  if (player && player->information) CommonMethod::SendOtherPlayerInfoMsg(Me().serverId, player->information->playerId);
}

void UCTopRankInfo::SetData(const msg::Ref<msg::UltimateRankPlayer>& player) {
  rankInfo = player;
  for (const auto* label : {&nameTxt, &scoreTxt}) label->SetActive(bool(player));
  heroIcon.SetActive(bool(player));
  if (!player) return;
  ShowFace(*heroIcon, FaceOf(player->information));
  nameTxt = player->information ? player->information->nickName : "";
  scoreTxt = int{player->score};
}

// Unlike the podium card, a row needs a player: info is read without a check. The rank is a list
// index, so 0 is shown as 1.
void UCNormRankInfo::SetRankInfo(const msg::Ref<msg::UltimateRankPlayer>& info, int rank) {
  rankInfo = info;
  ShowFace(*playerIcon, FaceOf(info->information));
  nameText = NameWithServer(info->information);
  rankText = rank + 1;
  scoreText = int{info->score};
}

void UCTopRankInfo::ClickRankItem() { AskAbout(rankInfo); }
void UCNormRankInfo::ClickRankItem() { AskAbout(rankInfo); }

void UCRankPage::DoOpen() {
  QXPage::DoOpen();
  // Subscribed before the request goes out, so that its answer finds the page listening.
  On(CommonEvent::On_UCRankUpdate, &UCRankPage::RankUpdate);
  UltimateChallengeData::CSUltimateRankInfo();
  constexpr int firstOfThreeEffects = 8218;
  // The effect ids follow one another: the cards get 8218, 8219 and 8220.
  for (int i = 0; i < topHeroInfos.Count(); ++i)
    podiumEffects[static_cast<size_t>(i)] =
        UIEffectManager::PlayEffectImmediate(firstOfThreeEffects + i, &topHeroInfos[i].node);
}

void UCRankPage::RankUpdate() {
  const auto& data = Data<UltimateChallengeData>();
  // Grades count from 1 and the list from 0, so RankId 1 reads element 0.
  const auto* grade = At(TableUltimateChallengeBlo::GetAllRanks(), data.RankId - 1);
  titleTxt = grade ? std::string(grade->levelName) : "";

  // The server counts the places from 1.
  const auto ranked = At(data.players, data.MyRank - 1);
  // The player counts as ranked when the place falls inside the list that was sent. With 100
  // players listed and MyRank 150, the line is filled from myInfo and the place becomes -1, which
  // shows the text for being outside the ranking.
  const auto own = ranked ? ranked : data.myInfo;
  SetOwn(own ? *own : msg::UltimateRankPlayer(), ranked ? data.MyRank : -1);

  for (int i = 0; i < topHeroInfos.Count(); ++i) topHeroInfos[i].SetData(At(data.players, i));
  // The whole list is shown, so the three on the podium appear here again.
  scroll.Show(data.players, [](UCNormRankInfo& row, const auto& player, int index) { row.SetRankInfo(player, index); });
  emptyTip.SetActive(data.players.empty());
}

void UCRankPage::SetOwn(const msg::UltimateRankPlayer& own, int place) {
  const bool isRanked = place > 0;
  diTxt.SetActive(isRanked);
  myRank = isRanked ? text::Of(place) : T("Rank_OutSide");
  myScore = int{own.score};
  // A ranked player is shown with the server, an unranked one by nickname alone. Without
  // information NameWithServer is called in both cases, because it answers with an empty text
  // instead of reading through null.
  myName = isRanked || !own.information ? NameWithServer(own.information) : own.information->nickName;
  ShowFace(*playerIcon, FaceOf(own.information));
}

template ClassInfo& ClassInfo::Of<UCTopRankInfo>();
template ClassInfo& ClassInfo::Of<UCNormRankInfo>();

/*
 * Fills three tabs about one captain from the server's damage ranking and the tables.
 * SetMonsterState has to come before RecordBossDetailsData, since the tabs read the state and
 * level it stores. Each ranking that arrives replaces the stored one, redraws the shown tab and
 * sets the opening hours and countdown. Where the captain has no table row, the parts that need it
 * stay empty or as they were.
 */
#include "features/bounty/captains/BountyBossDetails.h"

#include "common/Requests.h"
#include "data/player/PlayerData.h"
#include "features/bounty/BountyHuntData.h"
#include "features/bounty/captains/BossHours.h"
#include "features/bounty/captains/TableBountyHuntBossRewardBlo.h"
#include "tables/ItemStrings.h"
#include "tables/TableBossSkills.h"
#include "tables/TableBountyHuntBoss.h"
#include "tables/TableConfig.h"
#include "tables/TableTextBlo.h"
#include "ui/pictures/ShowPicture.h"

static Class<BountyBossDetails> bountyBossDetailsEntry{"BountyBossDetails"};
static Class<BossSkillItm> bossSkillItmEntry{"BossSkillItm"};
static Class<BountyBossRankItem> bountyBossRankItemEntry{"BountyBossRankItem"};
static Class<BountyBossRewardItem> bountyBossRewardItemEntry{"BountyBossRewardItem"};

void BossSkillItm::SetData(int bossSkillId) {
  const auto* row = tableBossSkillsDao.GetById(bossSkillId);
  if (!row) return;
  ShowPicture(*m_skillIcon, TextureType::SKILL, row->icon);
  m_skillTitle = std::string(row->skillName);
  m_skillDescription = TableTextBlo::TransferText(row->description);
}

void BountyBossRankItem::SetRankItem(int rank, const Hurt& hurt) {
  // Rank -1 is a player outside the ranking; no medal matches it, so the words show.
  place->Show(rank, rank == -1 ? T("Rank_OutSide") : T("Ranking", rank));
  playerId = hurt.playerId;
  playerName = hurt.name;
  constexpr double thousands = 9999;
  // Above 9999 the damage is shown in thousands with one decimal: 12345 becomes 12.3 inside the
  // unit text, while 9999 stays 9999.0.
  damage = hurt.damage > thousands ? T("Coin_font_w", fmt::format("{:.1f}", hurt.damage / 1000))
                                   : fmt::format("{:.1f}", hurt.damage);
  damageRate = fmt::format("({:.1f}%)", hurt.rate * 100);
}

void BountyBossRankItem::OnClickName() {
  // The player's own row carries id 0, so a press on it asks for nothing.
  if (playerId > 0) CommonMethod::SendOtherPlayerInfoMsg(Me().serverId, playerId);
}

// maxRank is the better end of the band and so the smaller number: 4 and 10 read as "4-10". A
// minRank of -1 leaves the band open at the bottom.
void BountyBossRewardItem::SetRewardItem(const TableBountyHuntBossReward& band) {
  constexpr int noEnd = -1;
  const bool isOnePlace = band.maxRank == band.minRank;
  // Only a band of one place can earn a medal; 0 matches none and lets the words show.
  rewardPlace->Show(isOnePlace ? band.maxRank : 0,
                    isOnePlace              ? T("Ranking", band.maxRank)
                    : band.minRank == noEnd ? T("HuntyBossRankLast", band.maxRank)
                                            : T("Ranking", fmt::format("{}-{}", band.maxRank, band.minRank)));
  content = CommonMethod::ParseItemBase(band.showRewards);
}

void BountyBossRewardItem::SetLastRewardItem(const ItemList& rewards, int level) {
  rewardPlace->Show(0, T("HuntyBossLastStraw"));
  ItemList scaled;
  for (const auto& reward : rewards) {
    msg::ItemBase item = *reward;
    // Level 1 gives the table's amount and each further level adds one per cent of it: at level
    // 40, 1000 becomes 139 * 1000 / 100 = 1390. Other kinds of item keep their number.
    if (item.type == msg::ItemBaseType::COIN3)  // more for a stronger captain
      item.num = ToInt<int64_t>((static_cast<float>(level) + 99) * static_cast<float>(item.num) / 100);
    scaled.push_back(item);
  }
  content = scaled;
}

void BountyBossDetails::SetMonsterState(int state, int level, Callback<void()> action) {
  monsterState = state;
  monsterLevel = level;
  challengeAction = std::move(action);
  // Without an action the button is hidden, so that a press cannot call an empty one.
  challengeBtn.SetActive(bool(challengeAction));
}

void BountyBossDetails::RecordBossDetailsData(const msg::SCBountyHuntBossDamageRank& data) {
  bossDtails = data;
  detailTabs[shownTab].SetQuiet(true);
  // Called outright, so new data are drawn even when the tab was chosen already.
  ShowTab(shownTab);
  SetChallengeTime();
  SetCountDown();
}

void BountyBossDetails::ShowTab(int tab) {
  shownTab = tab;
  // The methods below turn on the parts of their own tab but do not hide those of the others.
  for (const Ui<Node>* part : {&bossInfoPart, &damagePart, &rankPart, &notTimePart, &damagesValueIsNull})
    part->SetActive(false);
  if (tab == Info) InitBossInfoData();
  if (tab == Damage) InitDetailsData();
  if (tab == Rewards) SetRewardsData();
}

void BountyBossDetails::InitBossInfoData() {
  bossInfoPart.SetActive(true);
  bossHp = bossDtails.totalHp > 0 ? fmt::format("{}", double{bossDtails.totalHp}) : "?";
  const auto* row = tableBountyHuntBossDao.GetById(bossDtails.bossId);
  skillItem.Show(row ? std::vector<int>(row->bossSkill.begin(), row->bossSkill.end()) : std::vector<int>(),
                 [](BossSkillItm& item, int skill) { item.SetData(skill); });
}

void BountyBossDetails::InitDetailsData() {
  constexpr int notNow = -1;
  const auto& hurts = bossDtails.bossDamageInfos;
  // State -1 shows the waiting time together with the ranking, even an empty one. In other states
  // an empty ranking gives way to damagesValueIsNull.
  notTimePart.SetActive(monsterState == notNow);
  if (monsterState == notNow) SetNotTimeRemianTime();
  damagePart.SetActive(monsterState == notNow || !hurts.empty());
  damagesValueIsNull.SetActive(monsterState != notNow && hurts.empty());
  rankItem.Show(hurts, [](BountyBossRankItem& item, const auto& hurt, int i) {
    item.SetRankItem(i + 1, {hurt->playerId, hurt->playerName, hurt->damage, hurt->damagePercent});
  });
  myRankItem->SetRankItem(bossDtails.selfRank,
                          {0, Me().playerName, bossDtails.selfDamage, bossDtails.selfDamagePercent});
}

void BountyBossDetails::SetRewardsData() {
  rankPart.SetActive(true);
  const auto bands = TableBountyHuntBossRewardBlo::GetTableBountHuntBossByOneIndex(bossDtails.bossId);
  std::vector<const TableBountyHuntBossReward*> rows(bands.begin(), bands.end());
  const auto* boss = tableBountyHuntBossDao.GetById(bossDtails.bossId);
  // A null row stands for the last blow. It is added only when the captain's row exists, so the
  // callback may read boss whenever band is null.
  if (boss) rows.push_back(nullptr);  // the last blow
  rewardItem.Show(rows, [&](BountyBossRewardItem& item, const TableBountyHuntBossReward* band) {
    if (band) {
      item.SetRewardItem(*band);
    } else {
      item.SetLastRewardItem(CommonMethod::ParseItemBase(boss->lastKillShowRewards), monsterLevel);
    }
  });
}

static std::optional<BossHours> HoursOf(int bossId) {
  const auto* row = tableBountyHuntBossDao.GetById(bossId);
  return row ? BossHours::Of(row->openTime) : std::nullopt;
}

void BountyBossDetails::SetNotTimeRemianTime() {
  const auto hours = HoursOf(bossDtails.bossId);
  if (!hours) return;
  const Date now = BossHours::Now(), start = hours->Today();
  const Date end = start + TimeSpan(TableConfig::bountyHuntBossContinueTime * TimeSpan::PerMinute);
  // With an opening at 20:30, 18:00 gives 02:30:00. Once today's hours are over a day is added, so
  // 22:30 gives 22:00:00. During the hours the result is zero.
  const TimeSpan left = start > now ? start - now : end < now ? start - now + TimeSpan(TimeSpan::PerDay) : TimeSpan();
  remainTime = ClockText(left);
}

static std::optional<std::pair<Date, Date>> WindowOf(int bossId) {
  const auto hours = HoursOf(bossId);
  if (!hours) return std::nullopt;
  const Date start = hours->Today();
  // HoursOf gives hours only if the row exists, so this second lookup finds it too.
  return std::pair(start, start + TimeSpan(tableBountyHuntBossDao.GetById(bossId)->continueTime * TimeSpan::PerMinute));
}

void BountyBossDetails::SetChallengeTime() {
  if (const auto window = WindowOf(bossDtails.bossId))
    bossOpenTime = fmt::format("{} - {}", window->first.Text("HH:mm"), window->second.Text("HH:mm"));
}

void BountyBossDetails::SetCountDown() {
  const auto window = WindowOf(bossDtails.bossId);
  if (!window) return;
  const Date now = BossHours::Now();
  const auto& [start, end] = *window;
  const bool isOpen = start <= now && now <= end;
  notTimeTips.SetActive(!isOpen);
  notTimeTips = T("BountyBossCantFight");
  bossCountDown = now < start ? fmt::format("{} {}", T("BountyBossCountDown"), ClockText(start - now))
                  : isOpen    ? fmt::format("{} {}", T("BountyBossRemain"), ClockText(end - now))
                              : T("BountyBossEnd");
}

void BountyBossDetails::OnFrame() {
  // The waiting time runs on only while its part is visible, and rests for the captain that is
  // wanted now.
  if (notTimePart->ActiveInTree() && Data<BountyHuntData>().wantedBossId != bossDtails.bossId) SetNotTimeRemianTime();
}

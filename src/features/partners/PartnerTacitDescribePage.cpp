#include "features/partners/PartnerTacitDescribePage.h"

#include "base/Find.h"
#include "data/common/ItemStrings.h"
#include "data/player/PlayerData.h"
#include "engine/widgets/Theme.h"
#include "features/partners/PartnerData.h"
#include "features/partners/tasks/PartnerTaskNetwork.h"
#include "queries/PartnerDataBlo.h"
#include "ui/red_points/RedPointTips.h"
#include "ui/UIAudioManager.h"

static PageClass<PartnerTacitDescribePage> partnerTacitDescribePageEntry{"PartnerTacitDescribePage", PopUp};
static Class<PartnerTacitDescribeItem> partnerTacitDescribeItemEntry{"PartnerTacitDescribeItem"};

static int OwnTacit() { return PartnerData::Instance().GetPlayerPartnerExp(Me().playerId); }

void PartnerTacitDescribeItem::Refresh(const TablePartnerLevel& row, int rewardServerState,
                                       Callback<void(int)> claim) {
  data = &row;
  action = std::move(claim);
  lv = fmt::format("Lv.{}", row.level);
  rank = std::string(row.maxQuality);
  simpleDesc = std::string(row.describeSimple);
  complexDesc = std::string(row.describeComplex);
  tacitLimit = fmt::format("{}/{}", std::min(row.tacitLimit, OwnTacit()), row.tacitLimit);
  content.SetActive(false);
  const bool givesThings = row.rewardType == msg::PartnerRewardType::REWARD;
  rewardContent.SetActive(givesThings);
  if (givesThings) rewardParent = CommonMethod::ParseItemBase(row.rewards);
  SetRewardState(rewardServerState);

  static constexpr Color grey{0.5f, 0.5f, 0.5f, 1};
  const bool isFar = rewardState == PartnerRewardState::Limit;
  for (const Ui<Text>* words : {&lv, &simpleDesc, &complexDesc}) (*words)->SetColor(isFar ? grey : theme::Ink);
}

void PartnerTacitDescribeItem::SetRewardState(int rewardServerState) {
  using enum PartnerRewardState;
  const bool isFar = PartnerTaskNetwork::Instance().taticLevel < data->level || OwnTacit() < data->tacitLimit;
  rewardState = isFar ? Limit : rewardServerState == 1 ? Getted : CanGet;
  redPoint.SetActive(rewardState == CanGet);
  rewardBtn.SetActive(rewardState == CanGet);
  rewardGetted.SetActive(rewardState == Getted);
  rewardUnGet.SetActive(rewardState == Limit);
}

void PartnerTacitDescribeItem::PlayRewardTween(int rewardServerState) {
  constexpr float stampedFrom = 7;
  SetRewardState(rewardServerState);
  tweenScale->node.SetLocalScale(Vec3::one * stampedFrom);
  UGUITweenScale::Begin(tweenScale->node, 0.3f, Vec3::one);
  UIAudioManager::Instance().PlayUIAudio("xuezhan_Gaizhang");
}

void PartnerTacitDescribePage::DoOpen() {
  QXPage::DoOpen();
  On(&PartnerTacitDescribePage::Init);
  On(&PartnerTacitDescribePage::SCGetOrInitPartnerReward);
  Ask(msg::CSGetPartnerRewardInfo{});
}

void PartnerTacitDescribePage::Init(const msg::SCGetPartnerRewardInfo& told) {
  std::vector<const TablePartnerLevel*> levels;
  for (const auto* row : PartnerDataBlo::GetAllPartnerLevel()) {
    if (row->rewardType != msg::PartnerRewardType::NULL_) levels.push_back(row);
  }
  itefPref.Show(levels, [&](PartnerTacitDescribeItem& item, const TablePartnerLevel* row) {
    const auto info = Find(told.rewardInfos, &msg::PartnerLevRewardInfo::level, row->level);
    item.Refresh(*row, info ? int(info->state) : 0, {this, &PartnerTacitDescribePage::OnClickReward});
  });
}

void PartnerTacitDescribePage::OnClickReward(int level) { Ask(msg::CSGetOrInitPartnerReward{.level = level}); }

void PartnerTacitDescribePage::SCGetOrInitPartnerReward(const msg::SCGetOrInitPartnerReward& reply) {
  bool isAnyLeft = false;
  for (const auto& item : itefPref.Shown()) {
    if (reply.rewardInfos && item->Level() == reply.rewardInfos->level) item->PlayRewardTween(reply.rewardInfos->state);
    isAnyLeft |= item->CanGet();
  }
  if (!isAnyLeft) ShowRedPoint(msg::RedPointType::PARTNER_REWARD, false);
}

/*
 * Adds to the common chore what single kinds need: a scene name, another reason for the lock, a
 * field to stay in or a donation to pay. Each Init here runs the base first and then puts its own
 * values on top. A selection travels as text: it arrives in customMsg, is parsed to an id, and
 * returns to the server through Choice, which the base puts into the start message.
 */
#include "features/assistant/TinkrelLittleAssistantKinds.h"

#include "base/Parse.h"
#include "data/player/PlayerData.h"
#include "data/union/UnionData.h"
#include "engine/templates/Class.h"
#include "protocol/common.h"
#include "queries/TableSceneBlo.h"
#include "tables/TableTextBlo.h"
#include "tables/TableUnionStoreroomDonate.h"
#include "ui/boxes/Confirm.h"
#include "ui/pages/OpenPageFor.h"

static Class<TinkrelLittleAssistant_DailyAssignment> dailyAssignmentEntry{"TinkrelLittleAssistant_DailyAssignment"};
static Class<TinkrelLittleAssistantItem_GuildTask> guildTaskEntry{"TinkrelLittleAssistantItem_GuildTask"};
static Class<TinkrelLittleAssistantItem_HangUp> hangUpEntry{"TinkrelLittleAssistantItem_HangUp"};
static Class<TinkrelLittleAssistantItem_Donate> donateEntry{"TinkrelLittleAssistantItem_Donate"};
static Class<DonateChoice> donateChoiceEntry{"DonateChoice"};

// These only have their rewards and counts.
static Class<TinkrelLittleAssistantItem> quickCombatEntry{"TinkrelLittleAssistant_ArenaQuickCombat"};
static Class<TinkrelLittleAssistantItem> bloodyFightEntry{"TinkrelLittleAssistantItem_BloodyFight"};
static Class<TinkrelLittleAssistantItem> seaAreaBattleEntry{"TinkrelLittleAssistant_SeaAreaBattle"};

void TinkrelLittleAssistant_DailyAssignment::Init(const TinkrelTaskState& state) {
  TinkrelLittleAssistantItem::Init(state);
  // Text that is no number counts as id 0; without a scene the name stays empty.
  const auto* scene = TableSceneBlo::GetTableSceneClient(text::ParseOr(state.customMsg, 0));
  sceneNameText = std::string(scene ? scene->sceneText : "");
}

void TinkrelLittleAssistantItem_GuildTask::Init(const TinkrelTaskState& state) {
  TinkrelLittleAssistantItem::Init(state);
  const auto& ownUnion = Data<UnionData>();
  // Has to follow the base Init, which would overwrite the tip with the server's text. In a union
  // at level 1 the tip is replaced, at level 2 the server's text stays.
  if (ownUnion.unionId > 0 && ownUnion.unionLev <= 1) lockedTips = T("Union_task_open_tip");
}

void TinkrelLittleAssistantItem_HangUp::Init(const TinkrelTaskState& state) {
  TinkrelLittleAssistantItem::Init(state);
  sceneId = text::ParseOr(state.customMsg, 0);
  // The prompt stands until the stored id turns up among the fields, when Choose puts the name in
  // its place.
  text = T("Assistant_ChooseField");
  for (const auto& field : FieldPreViewData::GetFieldPreviewerData()) {
    if (field.fieldMapId == sceneId) return Choose(field);
  }
}

// Sets id and name together, so that the field sent is the one the player reads. Used for the
// stored choice and for a new one.
void TinkrelLittleAssistantItem_HangUp::Choose(const FieldWorldMapData& field) {
  sceneId = field.fieldMapId;
  text = field.mapName;
}

void TinkrelLittleAssistantItem_HangUp::OnClickButton() {
  // The page gets the present id to mark, and calls Choose if the player confirms a field.
  OpenPageFor(*this, "AssistantScenePage",
              TinkrelLittleAssistantItem_HangUp_Param{sceneId, {this, &TinkrelLittleAssistantItem_HangUp::Choose}});
}

void TinkrelLittleAssistantItem_Donate::Init(const TinkrelTaskState& state) {
  TinkrelLittleAssistantItem::Init(state);
  buttonGroup.SetActive(state.isOpen);
  // Text that is no number gives row 1. Choice sends -1 while the chore cannot run, and the next
  // line turns that into 1 as well.
  donateIndex = text::ParseOr(state.customMsg, 1);
  if (!tableUnionStoreroomDonateDao.GetById(donateIndex)) donateIndex = 1;  // it was locked the last time
  buttons.Show(tableUnionStoreroomDonateDao, [this](DonateChoice& choice, const TableUnionStoreroomDonate* row) {
    choice.icon = row->donateIcon;
    choice.price = CommonMethod::ParseItemBaseOne(row->donateCost).num;
    // Init may run again on cells that already have a listener. Removing it before SetOn keeps an
    // old one from changing donateIndex while the toggles are being set.
    choice.toggle->onChange.RemoveAll();
    choice.toggle->SetOn(row->id == donateIndex);
    // Keeps a copy of the id instead of the row. A toggle that goes off leaves the index alone.
    choice.toggle->onChange.Add([this, id = row->id](bool isOn) {
      if (isOn) donateIndex = id;
    });
  });
}

bool TinkrelLittleAssistantItem_Donate::Check() {
  using enum msg::ItemBaseType;
  static const std::map<int, std::string_view> refusals{{DIAMOND, "NotEnoughDiamond"},
                                                        {FREE_DIAMOND, "NotEnoughDiamond"},
                                                        {COIN1, "notenoughFixedDiamond"},
                                                        {COIN3, "gold_notEnough"}};
  const auto* row = tableUnionStoreroomDonateDao.GetById(donateIndex);
  // Without a row there is no price to compare, so the chore counts as not payable.
  if (!row) return false;
  const auto cost = CommonMethod::ParseItemBaseOne(row->donateCost);
  // The exact amount is enough: a price of 100 passes with 100 in hand.
  if (Coins().GetCoinValue(cost.type) >= cost.num) return true;
  // A coin without an entry in the map is refused without a tip.
  if (const auto refusal = refusals.find(cost.type); refusal != refusals.end()) Tip(T(refusal->second));
  return false;
}

RewardParam TinkrelLittleAssistantItem_Donate::GetRewardParam(const msg::Ref<msg::EastCollapseRewards>& reward) {
  RewardParam param = TinkrelLittleAssistantItem::GetRewardParam(reward);
  // Replaces the text that came with the reward by the id of the chosen row, from which the card
  // looks up cost and icon.
  param.customMsg = Choice();
  return param;
}

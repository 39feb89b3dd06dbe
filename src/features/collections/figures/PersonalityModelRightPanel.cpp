/*
 * Shows one figure and sends the player's decisions about it to the server. Sending changes
 * nothing on the panel itself: PersonalityModelContent calls RefreshUI once the reply has updated
 * the list.
 */
#include "features/collections/figures/PersonalityModelRightPanel.h"

#include "features/collections/figures/DecorateFarmeFormationPage.h"
#include "network/Talk.h"
#include "queries/TableItemBlo.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"
#include "ui/kit/Dress.h"
#include "ui/pictures/ShowPicture.h"

using Type = PersonalityModelLeftItemType;

static Class<PersonalityModelRightPanel> personalityModelRightPanelEntry{"PersonalityModelRightPanel"};

void PersonalityModelRightPanel::RefreshUI(const PersonalityModelLeftItemData& data) {
  selectData = data;
  npcName = data.name;
  useScene = data.GetSceneName();
  desc = data.GetDesc();
  getInfo = data.GetGetInfo();
  ShowFace(*icon, data.rightBigIcon);
  // The three states exclude one another, so exactly one of these buttons is shown.
  cancelUseBtn.SetActive(data.type == Type::InUse);
  useBtn.SetActive(data.type == Type::Unlock);
  unLock.SetActive(data.type == Type::Lock);
}

Routine PersonalityModelRightPanel::UnlockAfterQuestion() {
  // Taken before the question, because selectData may change to another figure during the wait.
  // The request then still names the figure that the player was asked about.
  const int id = selectData.tableId;
  const auto* price = TableItemBlo::GetTableItem(selectData.GetUnLockItem().id);
  // If the unlock item has no row, the routine ends without a question or a request.
  if (!price) co_return;
  if (co_await Confirm(
          text::Format(dress::Caption("花费{0}解锁个性形象-{1},是否确认？"), price->name, selectData.name))) {
    Tell(msg::CSUnlockPersonality{.id = id});
  }
}

void PersonalityModelRightPanel::Use(bool isUse) {
  Tell(msg::CSUsePersonality{.id = selectData.tableId, .isUse = isUse});
}

void PersonalityModelRightPanel::OnPreviewBtn() {
  OpenPage<DecorateFarmeFormationPage>({.fashionIds = {selectData.tableId}});
}

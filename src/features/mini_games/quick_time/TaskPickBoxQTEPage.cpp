/*
 * Leads the player through gathering one thing of the scene. DoOpen picks the chest or the rod and
 * waits for its model, OnReady offers the start button, and OpenBox begins the attempts at once or
 * after a countdown. QTECheckComponent then calls back into the page, which passes each step to
 * the scene behind and collects the rewards in a list. At the end the server is told the number of
 * hits, and its answer brings up the list.
 */
#include "features/mini_games/quick_time/TaskPickBoxQTEPage.h"

#include "features/rewards/ShowReceived.h"
#include "protocol/scene.h"
#include "tables/TableSceneResource.h"
#include "ui/kit/Dress.h"
#include "ui/MessageBoxManager.h"

static PageClass<TaskPickBoxQTEPage> taskPickBoxQTEPageEntry{"TaskPickBoxQTEPage", PopUp};

BoxQTEParams TaskPickBoxQTEPage::Sample() { return {.sceneData = tableSceneResourceDao.GetById(93)}; }

void TaskPickBoxQTEPage::DoOpen() {
  constexpr int fishing = 3;
  QXPage::DoOpen();
  const auto param = Params().GetOr(BoxQTEParams());
  sceneData = param.sceneData;
  guid = param.GUID;
  // Without parameters the row is null, and nothing further down could work without it.
  if (!sceneData) return Close();
  gametype = sceneData->type == fishing ? GatherMiniType::Fish : GatherMiniType::Box;
  const bool isFish = gametype == GatherMiniType::Fish;
  // The two branches have different types, so one is cast to the common base to give the
  // expression a type.
  qteUI = isFish ? static_cast<AbstractQteUI*>(fishUI) : boxUI;
  fishUI.SetActive(isFish);
  boxUI.SetActive(!isFish);
  btnText = T("QteStart");
  for (const auto* root : {&btnRoot, &overRoot}) root->SetActive(false);
  qteCheck.SetActive(false);
  // Makes the next start read the new row and not the counts of an earlier game.
  qteCheck->Renew();
  decidedCount = 0;
  On(&TaskPickBoxQTEPage::OnGathered);
  // Comes last, because ready leads to OnReady, and the lines above would hide its button again.
  qteUI->InitUI({this, &TaskPickBoxQTEPage::OnReady}, std::string(sceneData->fishCameraPrbPath),
                sceneData->miniGameCollectCount);
}

void TaskPickBoxQTEPage::OnReady() {
  btnRoot.SetActive(true);
  qteCheck.SetActive(false);
}

void TaskPickBoxQTEPage::OpenBox() {
  if (!isAuto) return OpenQteDecided();
  // Locks both controls during the countdown, so that it can't be started twice and the mode can't
  // change under it.
  startBtn->SetInteractable(false);
  toggle->SetInteractable(false);
  Run(CountToStart());
}

Routine TaskPickBoxQTEPage::CountToStart() {
  // Shows 2, 1 and 0 for a second each, so the start comes after three seconds.
  for (int left = 2; left >= 0; --left) {
    btnText = text::Format(dress::Caption("开启 {0}s"), left);
    co_await Seconds(1);
  }
  OpenQteDecided();
}

void TaskPickBoxQTEPage::OpenQteDecided() {
  // Drops the winnings of an earlier run before new ones are added.
  list.clear();
  qteUI->PreQTE();
  qteCheck->StartQte(*sceneData, isAuto,
                     {.decideStart = {this, &TaskPickBoxQTEPage::OneDecidedStart},
                      .decide = {this, &TaskPickBoxQTEPage::OnDecidedCallback},
                      .qteEnd = {this, &TaskPickBoxQTEPage::OnQTEEnd}});
  btnRoot.SetActive(false);
}

void TaskPickBoxQTEPage::OneDecidedStart() {
  qteCheck.SetActive(true);
  qteUI->OneDecidedStart();
}

void TaskPickBoxQTEPage::OnDecidedCallback(bool result, std::string_view items) {
  qteUI->OnDecidedCallback(result);
  // A miss also arrives with a reward string, which must not be counted.
  if (!result) return;
  ++decidedCount;
  std::ranges::copy(CommonMethod::ParseItemBase(items), std::back_inserter(list));
}

void TaskPickBoxQTEPage::OnQTEEnd(int, std::string_view items) {
  qteUI->OnQTEEnd();
  overRoot.SetActive(true);
  Tell(msg::CSSceneGameGather{.guid = guid, .decideCount = decidedCount});
  // The end reward is added whatever the number of hits. Nothing is shown here: the list waits for
  // OnGathered.
  std::ranges::copy(CommonMethod::ParseItemBase(items), std::back_inserter(list));
}

// Shows what the page has gathered from the table strings; the content of the reply isn't used.
void TaskPickBoxQTEPage::OnGathered(const msg::SCSceneGameGather&) { ShowReceived(list); }

void TaskPickBoxQTEPage::ClickWEnhao() {
  const bool isFish = gametype == GatherMiniType::Fish;
  MessageBoxManager::CreateMessageBox(
      {.title = T("Tip"), .content = T(isFish ? "QteFishTipContent" : "QteBoxTipContent"), .destorySame = true});
}

/*
 * Runs the maze's pages: choosing a layer and going there, looking at rewards, leaving, and
 * picking what to do at a camp. MazePage asks for the layers when it opens and works with a
 * provisional one until they arrive. Each choice of a layer goes through ClickTab, which sets the
 * curLayerId and passRewards that Descend and LookAtRewards read later. Camp actions, rewards and
 * leaving go out through MazeNetManager.
 */
#include "features/challenges/maze/MazePage.h"

#include "base/Find.h"
#include "features/challenges/maze/MazeNetManager.h"
#include "features/challenges/maze/TableMazeBlo.h"
#include "features/welfare/logins/LookRewards.h"
#include "scene/SceneManager.h"
#include "ui/boxes/Confirm.h"

static Class<MazeLayerCell> mazeLayerCellEntry{"MazeLayerCell"};
static Class<MazeMemberInfoCell> mazeMemberInfoCellEntry{"MazeMemberInfoCell"};
static PageClass<MazePage> mazePageEntry{"MazePage"};
static PageClass<CampPage> campPageEntry{"CampPage", PopUp};
static PageClass<MazeRewardPage> mazeRewardPageEntry{"MazeRewardPage", PopUp};

void MazeLayerCell::SetData(const msg::MazePlayerLayerInfo& layer, Callback<void()> chosen) {
  layerName = T("Maze_Layer", int{layer.layer});
  passed.SetActive(layer.isPass);
  locked.SetActive(!layer.isOpen);
  // Quiet, because mAction still holds the previous callback, or none, until the next line.
  toggle->SetQuiet(false);
  mAction = std::move(chosen);
}

void MazeLayerCell::OnTriggerEvent(bool isOn) {
  // The toggle also reports going off, which is no choice.
  if (isOn) mAction();
}

void MazeMemberInfoCell::SetMemberInfo(const msg::MazeMemberInfo& member) {
  playerNmae = member.nickname;
  passLayer = int{member.maxLayer};
}

// People in the maze open it without a layer.
void MazePage::DoOpen() {
  QXPage::DoOpen();
  // Shows no members until the answer comes.
  members.Show(std::vector<int>(), [](MazeMemberInfoCell&, int) {});
  On(&MazePage::ReceiveMazeData);
  Ask(msg::CSMazeGetTranserInfo{});
  isInside = SceneManager::CurrentSceneType() == msg::SceneMapTypeEnum::MAP_TYPE_MAZE;
  quitBtn.SetActive(isInside);
  // A provisional layer with nothing but a number, which is 1 if the page was opened without a
  // parameter. It names no costs or rewards, so the cost panel stays hidden and passRewards empty.
  ClickTab(msg::MazePlayerLayerInfo{.layer = Params().GetOr(1)});
}

// The deepest layer is the one that is chosen.
void MazePage::ReceiveMazeData(const msg::SCMazeGetTranserInfo& told) {
  // Without player info the list is empty, and the layer chosen in DoOpen stays chosen.
  const auto layers =
      told.playerInfo ? told.playerInfo->playerLayerInfos : std::vector<msg::Ref<msg::MazePlayerLayerInfo>>();
  mazeLayerItem.Show(layers, [this](MazeLayerCell& cell, const auto& layer) {
    // The list is local and gone by the time of a click, so the callback keeps its own Ref to the
    // layer.
    cell.SetData(*layer, [this, layer] { ClickTab(*layer); });
  });
  if (!layers.empty()) {
    // Nothing is sorted here: the last entry counts as the deepest, so the choice rests on the
    // order in which the server lists them. SetOn is quiet, which is why ClickTab has to be called
    // as well.
    mazeLayerItem.Shown().back()->SetOn();
    ClickTab(*layers.back());
  }
  members.Show(told.memberInfos, [](MazeMemberInfoCell& cell, const auto& member) { cell.SetMemberInfo(*member); });
}

void MazePage::ClickTab(const msg::MazePlayerLayerInfo& layer) {
  curLayerId = layer.layer;
  passRewards = layer.passRewards;
  layerTitle = T("Maze_Layer", curLayerId);
  costPanel.SetActive(!layer.costItems.empty());
  // Of several costs only the first is shown.
  if (const auto cost = First(layer.costItems)) costPanel->Refresh(*cost, cost->num, false);
  if (const auto* row = TableMazeBlo::GetTableMaze(curLayerId)) bgIcon = row->bgIcon;
}

Routine MazePage::Descend() {
  // A layer of 0 or less sends nothing, as the condition stops before the request. The page closes
  // only if the request succeeds; otherwise the player can choose again.
  if (curLayerId > 0 && co_await Ask(msg::CSMazeTranser{.layer = curLayerId})) Close();
}

// From outside one only sees what the chosen layer will give.
void MazePage::LookAtRewards() {
  if (isInside) return OpenPage("MazeRewardPage");
  OpenPage("LookRewards", LookRewardsParams{.items = passRewards, .title = T("Maze_Layer", curLayerId)});
}

Routine MazePage::LeaveIfSure() {
  if (!co_await Confirm(T("Maze_Leave"))) co_return;
  MazeNetManager::RequestQuit();
  ClosePage("CampPage");  // it may have opened below the question
  Close();
}

void MazeRewardPage::DoOpen() {
  QXPage::DoOpen();
  // Subscribed before the question goes out, so that the answer finds its handler.
  On(&MazeRewardPage::Show);
  MazeNetManager::RequestGetRewards();
}

void MazeRewardPage::Show(const msg::SCMazeGetRewards& rewards) {
  curLayerRewards = rewards.curLayerRewards;
  gotRewards = rewards.gotRewards;
}

void CampPage::DoOpen() {
  QXPage::DoOpen();
  campTpggleGroup[0].SetOn(true);
  // Sets text and action directly, so they are right whether or not the toggle reports the change
  // above.
  SetSellectedMazeAction(msg::MazeCampingActionEnum::MAZE_ACTION_EAT);
}

void CampPage::SetSellectedMazeAction(msg::MazeCampingActionEnum action) {
  // Indexed by the number of the action, so the order must follow the enum. Entry 0 is empty, and
  // the seven after it match the seven toggles of the page.
  constexpr const char* keys[] = {"",
                                  "Maze_Camp_Eat",
                                  "Maze_Camp_Treat",
                                  "Maze_Camp_Hearten",
                                  "Maze_Camp_Vigil",
                                  "Maze_Camp_Search",
                                  "Maze_Camp_Sweep",
                                  "Maze_Camp_Drink"};
  sellectedToggle = action;
  const char* key = At(keys, action);
  introduceText = key ? TableTextBlo::GetModuleText(key) : "";
}

void CampPage::OnSellectButtonClick() {
  // Toggling only changes the text and the remembered action; the server hears of it here.
  MazeNetManager::RequestCampingAction(sellectedToggle);
  Close();
}

template ClassInfo& ClassInfo::Of<MazeLayerCell>();
template ClassInfo& ClassInfo::Of<MazeMemberInfoCell>();

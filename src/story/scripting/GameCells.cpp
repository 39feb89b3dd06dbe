/*
 * Carries out story commands for fights, talks, plots, bubbles, progress bars and fades.
 * CreateGameCell picks the cell whose record type the command holds. A cell starts its work in
 * Begin, counts time or checks flags in Go, and calls Finish when the story may go on; what it put
 * on the screen is taken away again in Go or Release. Commands without a duration are plain
 * functions wrapped in ActsOnce, which finishes the cell before it calls them.
 */
#include "base/AnyOf.h"
#include "base/Text.h"
#include "battle/Events.h"
#include "common/Controls.h"
#include "engine/input/Input.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/raid.h"
#include "scene/Events.h"
#include "scene/level/MainSceneDataManager.h"
#include "scene/level/NetRaidCopy.h"
#include "startup/Events.h"
#include "startup/loading/FadeInEffect.h"
#include "story/dialogs/DialogHelper.h"
#include "story/Events.h"
#include "story/FightMessage.h"
#include "story/MainRaidSliderCell.h"
#include "story/PlotManager.h"
#include "story/scripting/CellOf.h"
#include "story/scripting/SceneEvtFactory.h"
#include "story/StoryManager.h"
#include "tables/TableRaidRunMapWinCondition.h"
#include "ui/pages/PageManager.h"
#include "ui/widgets/Spawn.h"

// The commands that begin fights, talks and plots, and what else the player sees on the screen.
namespace {
// Is over when the fight is, and the level stands again; or at once where the server allows none, or the player could
// never steer again.
class OneFightCell : public CellOf<BeginOneFightData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    // Cleared on each Begin, since a story can run again and old flags would end the next fight at
    // once.
    isFightOver = isLevelUp = false;
    Log::Info("<color=red> Begin Fight cell : monsterId  {} </color>", data.monsterGroupId);
    // Both events are listened to before the request goes out, so that no answer comes too early.
    On(CommonEvent::On_MainRaid_SceneInit, &OneFightCell::OnLevelStands);
    On(CommonEvent::On_Fight, &OneFightCell::OnFight);
    // A refusal takes this back. After a fight that did take place it stays on until
    // HideLoadingPanel clears it.
    StoryManager::Instance().ShowLoadingAllTime = true;
    NetRaidCopy::SendCSMainStoryRaidEnterFight(data.monsterGroupId, {this, &OneFightCell::OnRefused});
    EventManager::TriggerEvent(CommonEvent::On_RunMapPlayerStartFight);
  }
  void OnRefused() {
    StoryManager::Instance().ShowLoadingAllTime = false;
    Finish();
  }
  void OnLevelStands() { isLevelUp = true; }
  void OnFight(const FightMessage& told) {
    const bool hasEnded = told.fightState == FightMessage::FightState::OnFightEnd;
    // Only the end of this cell's own monster group counts, and later messages do not undo it.
    isFightOver |= hasEnded && told.monsterGroupId == data.monsterGroupId;
  }
  void Go(float) override {
    // The two events may come in either order, so the check is made here and not in their
    // handlers.
    if (!isFightOver || !isLevelUp) return;
    Log::Info("<color=red> Begin Fight cell : monsterId  {}  finished</color>", data.monsterGroupId);
    Finish();
  }

  bool isFightOver = false, isLevelUp = false;
};

// Goes on with an answer that calls other stories, and at the latest with the talk's end.
class ShowTalkCell : public CellOf<ShowTalkCommandData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    On(CommonEvent::On_SE_MainRaid_DialogSelect, &ShowTalkCell::OnDialogSelect);
    // The hold on the player lives inside the callback and lasts as long as the dialog keeps it.
    // The cell is held by a handle, as the talk may outlast it.
    const auto end = [cell = Handle(*this), player = CommonMethod::HoldPlayer()] {
      if (cell) cell->Finish();
    };
    DialogHelper::OpenDialog(data.talkId, {}, end);
  }
  void OnDialogSelect(const SceneEventArgs& args) {
    const auto called = CommonMethod::TryGetSceneEventArg<std::string>(args, "__rawData__");
    // An answer without this argument calls no story, and the cell waits on for the end of the
    // talk.
    if (!called) return;
    // Finishes before the event, so this cell is already over when the called story begins.
    Finish();
    EventManager::TriggerEvent(CommonEvent::On_GameTriggerStory, *called);
  }
};

// Waits for a plot. It goes on just before the plot's end, when the plot is cancelled, or at once
// if it does not start.
class PlayPlotCell : public CellOf<PlayPlotCommandData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    const Callback<void()> finish{this, &PlayPlotCell::Finish};
    const bool plays = PlotManager::Instance().PlayPlotSequences(
        {.plotSeqId = data.plotId, .onPreEndAction = finish, .onCancelledAction = finish});
    if (!plays) Finish();
  }
};

// Lets a unit say something, or nobody. A tap ends it, after a moment.
class OperateUnitBubbleCell : public CellOf<OperateUnitBubbleData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    shown = 0;
    // Remembers a press that is already going on, so that its release is noticed.
    wasHeld = IsHeld();
    unit = StoryHelper::FindUnitByGameObjName(data.target);
    // Without a unit nothing is shown, but the cell still waits for its time or a tap.
    if (!unit) return;
    isSpeaking = true;
    // The context can hold several sayings split by "&", of which one is used. If no part is left,
    // the context is taken as it is.
    const auto words = text::Split(data.context, "&", text::Empty::Drop);
    const std::string word(words.empty() ? data.context : AnyOf(words));
    if (data.operate == BubbleType::UIPlot) {
      EventManager::TriggerEvent(CommonEvent::On_Story_Cell_PlayUI_Bubble, word);
    } else if (data.operate == BubbleType::Normal) {
      unit->PlayBubble(word, -1, BubbleType::Normal, {data.bubbleOffsetX, data.bubbleOffsetY});
    }
  }
  void Go(float seconds) override {
    constexpr float minWaitBubbleTime = 1;
    shown += seconds;
    // A tap is the release: held at the last call and not now. The exchange stores the new state
    // before the second half reads it.
    const bool isTapped = std::exchange(wasHeld, IsHeld()) && !wasHeld;
    // With a durationTime of 3 the bubble ends after 3 seconds, or with a tap after more than 1.
    // If needClickNext is set, only the tap ends it.
    const bool isOver = !data.needClickNext && shown > data.durationTime;
    if (!isOver && !(isTapped && shown > minWaitBubbleTime)) return;
    Finish();
    EndBubble();
  }
  void Release() override {
    EndBubble();
    CellOf::Release();
  }
  void EndBubble() {
    // Reached from Go and from Release; the flag lets only the first call end the bubble.
    if (!std::exchange(isSpeaking, false)) return;
    if (data.operate == BubbleType::UIPlot) EventManager::TriggerEvent(CommonEvent::On_Story_Cell_PlayUIEnd_Bubble);
    if (data.operate == BubbleType::Normal && unit) unit->PlayBubbleEnd();
  }
  static bool IsHeld() { return The<Input>().Held(); }

  Handle<GameObj> unit;
  float shown = 0;
  bool wasHeld = false, isSpeaking = false;
};

// A bar that fills while something takes its time.
class PlaySliderCell : public CellOf<SetSliderCommandData> {
 public:
  using CellOf::CellOf;

 private:
  void Begin() override {
    // The time runs even if no bar can be made, so the story goes on all the same.
    left = data.durationTime;
    Node* pages = PageManager::Exists() ? &PageManager::Instance().node : nullptr;
    slider = pages ? Spawn<MainRaidSliderCell>("restobundle/Prefab/MainRaidSliderCell", *pages->Parent()) : nullptr;
    if (!slider) return;
    // Puts the bar right after the pages among their siblings.
    slider->node.SetIndex(pages->Index() + 1);
    slider->node.rect->SetAnchored({0, -144});
    slider->Init(data.durationTime, data.unitName);
  }
  void Go(float seconds) override {
    if ((left -= seconds) < 0) Finish();
  }
  void Release() override {
    if (slider) Destroy(&slider->node);
    CellOf::Release();
  }

  Handle<MainRaidSliderCell> slider;
  float left = 0;
};

// The fade itself waits for the delay: one that leads out of the black covers the screen from the first frame on.
class FadeInOutCell : public CellOf<FadeInOutCommandData> {
 public:
  // Gives the base a delay of 0, so that Begin runs without waiting, and hands the real one to the
  // effect.
  FadeInOutCell(const FadeInOutCommandData& data, float delay) : CellOf(data, 0), delay(delay) {}

 private:
  void Begin() override {
    // A delay of 2 and a duration of 3 keep the cell for 5 seconds. The fadeTime only goes to the
    // effect and is not added.
    left = delay + data.duration;
    fadeEffect = FadeInEffect::Create(FadeInEffect::GetDefaultAnchorTransform());
    if (!fadeEffect) return Finish();
    fadeEffect->ConfigAndPlay(data.fadeTime, delay, data.fadeType, data.fadeMethod, false);
  }
  void Go(float seconds) override {
    if ((left -= seconds) >= 0) return;
    Finish();
    // The exchange empties the handle, so that Release does not let the same effect go a second
    // time.
    if (fadeEffect) std::exchange(fadeEffect, nullptr)->Release(true);
  }
  void Release() override {
    if (fadeEffect) std::exchange(fadeEffect, nullptr)->Release(false);
    CellOf::Release();
  }

  const float delay;
  Handle<FadeInEffect> fadeEffect;
  float left = 0;
};

void HideLoadingPanel(const HideLoadingPanelData&, const StoryCell&) {
  EventManager::TriggerEvent(CommonEvent::HideLoading);
  StoryManager::Instance().ShowLoadingAllTime = false;
}

void EndRaid(const RaidEndCellData&, const StoryCell&) {
  Tell(msg::CSRaidFinishArrive{});
  PlotManager::Instance().SetPlotQueueActive(false);
}

void ChangeWinCondition(const ChangeUIConditionLabData& data, const StoryCell&) {
  TableRaidRunMapWinCondition* row = tableRaidRunMapWinConditionDao.GetById(data.condtionId);
  if (!row) return;
  // The text is stored before the event, so listeners that ask the manager already find the new
  // one.
  MainSceneDataManager::Instance().ChangeConditonString(data.condtionId, data.content);
  EventManager::TriggerEvent(CommonEvent::On_ChangeUIWinCondition, row, data.content);
}

void EndTaskEvent(const TaskEventEndData& data, const StoryCell& cell) {
  // The key is parsed with the id of the cell's own document, as key values are kept per document.
  EventManager::TriggerEvent(CommonEvent::ON_TASK_EVENT_DRIVER_END,
                             StoryHelper::ParseStoryCellArgs(cell.storyConfigId, data.TaskEventEndKey));
}

using HideLoadingPanelCell = ActsOnce<HideLoadingPanelData, &HideLoadingPanel>;
using RaidEndCell = ActsOnce<RaidEndCellData, &EndRaid>;
using ChangeUIConditionCell = ActsOnce<ChangeUIConditionLabData, &ChangeWinCondition>;
using TaskEventEndCell = ActsOnce<TaskEventEndData, &EndTaskEvent>;
using WndMessageCell = ActsOnce<WndMessageCommandData>;  // only waits
}

// Null if the record belongs to none of these kinds. A new cell class must be added to this list,
// or its commands make no cell here.
std::shared_ptr<StoryCell> SceneEvtFactory::CreateGameCell(const CommandData& data) {
  return MakeCellOf<OneFightCell, ShowTalkCell, PlayPlotCell, WndMessageCell, OperateUnitBubbleCell,
                    HideLoadingPanelCell, PlaySliderCell, RaidEndCell, ChangeUIConditionCell, TaskEventEndCell,
                    FadeInOutCell>(data);
}

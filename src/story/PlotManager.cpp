#include "story/PlotManager.h"

#include "base/Parse.h"
#include "common/Controls.h"
#include "data/player/PlayerData.h"
#include "data/player/StaticData.h"
#include "framework/actions/ActionQueueManager.h"
#include "framework/events/EventManager.h"
#include "network/Talk.h"
#include "protocol/system.h"
#include "queries/TablePlotBlo.h"
#include "queries/TableSceneBlo.h"
#include "scene/SceneNames.h"
#include "startup/Events.h"
#include "story/cutscene/PlotClipManager.h"
#include "story/dialogs/DialogManager.h"
#include "story/dialogs/talks/ComplexDialog.h"
#include "story/Events.h"
#include "story/plot/PlotContent.h"
#include "story/plot/PlotEpisodeManager.h"
#include "story/plot/PlotReports.h"
#include "story/StoryManager.h"

using ActionQueueId::ACTION_QUEUE_PLOT_DEFAULT;

namespace {
ActionQueueManager& Queues() { return ActionQueueManager::Instance(); }

void ResetStepPlayers() {
  if (auto* clips = PlotClipManager::Existing()) clips->DoReset();
  if (auto* episodes = PlotEpisodeManager::Existing()) episodes->DoReset();
  if (DialogManager::Exists()) DialogManager::Instance().ClearAllDialogs(true);
}
}

// --- the queue

class PlotManager::PlotSequenceAction : public IQueueAction {
 public:
  explicit PlotSequenceAction(PlayPlotSequencesArgs request) : request(std::move(request)) {}

  bool CanTick() const override { return true; }
  bool IsFinished() const override { return isFinished; }
  int Id() const { return id; }
  void Start() override {}
  void Tick() override {
    if (!manager) {
      isFinished = true;
    } else if (manager->IsPlayingPlotSequences()) {
      return;
    } else if (std::exchange(hasStarted, true)) {
      isFinished = true;
    } else {
      manager->Begin(id, std::move(request));
    }
  }
  void Abort() override {
    const bool isOver = hasStarted && manager && manager->playing != id;  // a plot ends a frame before this does
    if (!std::exchange(isFinished, true) && manager && !isOver) manager->Abort(id, request);
  }

 private:
  static inline int lastId = 0;
  const int id = ++lastId;
  const Handle<PlotManager> manager = PlotManager::Instance();
  PlayPlotSequencesArgs request;
  bool hasStarted = false, isFinished = false;
};

void PlotManager::Init() {
  if (std::exchange(inited, true)) return;
  On(CommonEvent::HideLoading, &PlotManager::Uncover);
  On([this](const msg::ErrorMessage&) { Uncover(); });  // the server has refused the way on
  Queues().ClearQueue(ACTION_QUEUE_PLOT_DEFAULT, true);
  SetPlotQueueActive(true);
}

void PlotManager::DoReset() {
  if (!inited) return;
  StopAllPlotSequences();
  if (IsPlayingPlotSequences()) Abort(playing, {});  // from another queue
  UnloadAllPreloadedPlots();
  ResetStepPlayers();
  cover.Drop();
  StoryManager::Instance().Clear();
}

void PlotManager::UnInit() {
  DoReset();
  Lasting().End();
  inited = false;
}

void PlotManager::Uncover() {
  if (IsPlayingPlotSequences()) return;
  player = {};
  Run(cover.HideInOutEffect());
}

bool PlotManager::PlayPlotSequences(int plotSeqId, Action onBeginAction, Action onPreEndAction,
                                    Action onStepBeginAction, Action onStepPreEndAction, Action onCancelledAction) {
  return inited && PlayPlotSequences({.plotSeqId = plotSeqId,
                                      .onBeginAction = std::move(onBeginAction),
                                      .onPreEndAction = std::move(onPreEndAction),
                                      .onStepBeginAction = std::move(onStepBeginAction),
                                      .onStepPreEndAction = std::move(onStepPreEndAction),
                                      .onCancelledAction = std::move(onCancelledAction)});
}

bool PlotManager::PlayPlotSequences(PlayPlotSequencesArgs given) {
  return PlayPlotSequencesEx(std::move(given), ACTION_QUEUE_PLOT_DEFAULT);
}

// A row that ends in another scene ends its part, and the next part waits for that scene. The first part tells of the
// beginning, the last one of the end.
static std::vector<PlayPlotSequencesArgs> SplitByScene(const PlayPlotSequencesArgs& whole) {
  const auto rows = TablePlotBlo::GetTablePlotByPlotSeqId(whole.plotSeqId);
  std::vector<const TablePlot*> steps(rows.begin(), rows.end());
  std::ranges::stable_sort(steps, {}, &TablePlot::plotStepID);
  PlayPlotSequencesArgs blank = whole;
  blank.onPreBeginAction = blank.onBeginAction = blank.onPreEndAction = blank.onEndAction = nullptr;
  blank.onPreBeginRoutine = blank.onBeginRoutine = blank.onPreEndRoutine = blank.onEndRoutine = nullptr;
  blank.onCancelledAction = nullptr;
  blank.cancelOutEffect = true;  // the screen stays covered from scene to scene

  std::vector<PlayPlotSequencesArgs> parts;
  int sceneId = CommonMethod::GetCurrentSceneId();
  bool isNewPart = true;
  for (const TablePlot* row : steps) {
    if (isNewPart) parts.push_back(blank);
    parts.back().plotStepIds.push_back(row->plotStepID);
    const auto* end = row->playerEndPosId > 0 ? TableSceneBlo::GetTableSceneAreaById(row->playerEndPosId) : nullptr;
    isNewPart = end && std::exchange(sceneId, end->sceneId) != end->sceneId;
  }
  if (parts.empty()) return parts;
  parts.front().onPreBeginAction = whole.onPreBeginAction;
  parts.front().onBeginAction = whole.onBeginAction;
  parts.front().onPreBeginRoutine = whole.onPreBeginRoutine;
  parts.front().onBeginRoutine = whole.onBeginRoutine;
  parts.back().onPreEndAction = whole.onPreEndAction;
  parts.back().onEndAction = whole.onEndAction;
  parts.back().onPreEndRoutine = whole.onPreEndRoutine;
  parts.back().onEndRoutine = whole.onEndRoutine;
  parts.back().onCancelledAction = whole.onCancelledAction;
  parts.back().cancelOutEffect = whole.cancelOutEffect;
  return parts;
}

bool PlotManager::PlayPlotSequencesEx(PlayPlotSequencesArgs given, int actionQueueId) {
  static int lastGuid = 0;
  std::vector<PlayPlotSequencesArgs> parts;
  if (given.plotStepIds.empty()) {
    given.plotSeqGuid = ++lastGuid;
    parts = SplitByScene(given);
  } else {
    parts.push_back(std::move(given));
  }
  for (auto& part : parts) {
    Queues().EnqueueAction(std::make_shared<PlotSequenceAction>(std::move(part)), actionQueueId);
  }
  return !parts.empty();
}

void PlotManager::PausePlotQueue() {
  if (pauses++ == 0) Queues().SetQueueActive(ACTION_QUEUE_PLOT_DEFAULT, false);
}

void PlotManager::ResumePlotQueue() {
  pauses = std::max(pauses - 1, 0);
  if (pauses == 0) Queues().SetQueueActive(ACTION_QUEUE_PLOT_DEFAULT, true);
}

void PlotManager::SetPlotQueueActive(bool active) {
  pauses = 0;
  Queues().SetQueueActive(ACTION_QUEUE_PLOT_DEFAULT, active);
}

int PlotManager::PendingPlotCount() const {
  const auto current = Queues().GetCurrentAction(ACTION_QUEUE_PLOT_DEFAULT);
  const auto* action = dynamic_cast<const PlotSequenceAction*>(current.get());
  return Queues().GetActionCount(ACTION_QUEUE_PLOT_DEFAULT) - (action && action->Id() == playing ? 1 : 0);
}

void PlotManager::SkipCurrentPlotSequences(bool skipAllSplittedPlotSteps) {
  if (!inited || !IsPlayingPlotSequences()) return;
  shouldSkip = true;
  if (skipAllSplittedPlotSteps) skippedGuid = request.plotSeqGuid;
}

void PlotManager::StopCurrentPlotSequence() {
  const bool isOfQueue = Queues().GetCurrentAction(ACTION_QUEUE_PLOT_DEFAULT) != nullptr;
  if (inited && IsPlayingPlotSequences() && isOfQueue) Queues().RemoveAction(ACTION_QUEUE_PLOT_DEFAULT, 0);
}

void PlotManager::StopAllPlotSequences() {
  if (!inited) return;
  Queues().ClearQueue(ACTION_QUEUE_PLOT_DEFAULT, true);
  SetPlotQueueActive(true);
}

// --- one sequence

enum class PlotState {
  PlotPreBegin,
  PlotBegin,
  PlotPreEnd,
  PlotEnd,
  PlotStepPreBegin,
  PlotStepBegin,
  PlotStepPreEnd,
  PlotStepEnd
};
using enum PlotState;

namespace {
struct PlotHooks {
  PlayPlotSequencesArgs::Action PlayPlotSequencesArgs::* action;
  PlayPlotSequencesArgs::RoutineHook PlayPlotSequencesArgs::* routine;
};
using PlotArgs = PlayPlotSequencesArgs;
constexpr PlotHooks plotHooks[] = {
    {&PlotArgs::onPreBeginAction, &PlotArgs::onPreBeginRoutine},
    {&PlotArgs::onBeginAction, &PlotArgs::onBeginRoutine},
    {&PlotArgs::onPreEndAction, &PlotArgs::onPreEndRoutine},
    {&PlotArgs::onEndAction, &PlotArgs::onEndRoutine},
    {&PlotArgs::onStepPreBeginAction, &PlotArgs::onStepPreBeginRoutine},
    {&PlotArgs::onStepBeginAction, &PlotArgs::onStepBeginRoutine},
    {&PlotArgs::onStepPreEndAction, &PlotArgs::onStepPreEndRoutine},
    {&PlotArgs::onStepEndAction, &PlotArgs::onStepEndRoutine},
};

constexpr GameEvent<int> sequenceEvents[] = {CommonEvent::ON_PLOT_PRE_BEGIN, CommonEvent::ON_PLOT_BEGIN,
                                             CommonEvent::ON_PLOT_PRE_END, CommonEvent::ON_PLOT_END};
constexpr GameEvent<int, int> stepEvents[] = {CommonEvent::ON_PLOT_STEP_PRE_BEGIN, CommonEvent::ON_PLOT_STEP_BEGIN,
                                              CommonEvent::ON_PLOT_STEP_PRE_END, CommonEvent::ON_PLOT_STEP_END};

PlotInOutStyle StyleOf(int column) { return static_cast<PlotInOutStyle>(column); }
}

// Tells all who go on now. One of them may end the sequence, which then goes no further.
Routine PlotManager::Reach(PlotState state) {
  const int at = std::to_underlying(state);
  const PlotHooks& hooks = plotHooks[at];
  const int action = playing;
  const auto goesOn = [this, action] { return playing == action; };
  const auto act = request.*hooks.action;
  const auto run = request.*hooks.routine;
  const Any args = request.args;
  act();
  co_await Until(goesOn);
  co_await run(args);
  if (state < PlotStepPreBegin) {
    EventManager::TriggerEvent(sequenceEvents[at], request.plotSeqId);
  } else {
    EventManager::TriggerEvent(stepEvents[at - std::to_underlying(PlotStepPreBegin)], request.plotSeqId,
                               currentStep->plotStepID);
  }
  co_await Until(goesOn);
}

void PlotManager::Begin(int action, PlayPlotSequencesArgs given) {
  CancelCall({this, &PlotManager::Uncover});
  request = std::move(given);
  playing = action;
  Run(Play());
}

Routine PlotManager::Play() {
  const int action = playing;
  bool isWhole = false;
  try {
    co_await PlaySequence();
    isWhole = true;
  } catch (const std::exception& error) {
    Log::Error("the plot {}: {}", request.plotSeqId, error.what());
  }
  if (isWhole) {
    Forget();
  } else {
    Abort(action, {});
  }
}

Routine PlotManager::PlaySequence() {
  co_await Reach(PlotPreBegin);
  std::vector<const TablePlot*> steps;
  for (const int id : request.plotStepIds) steps.push_back(TablePlotBlo::GetTablePlot(request.plotSeqId, id));
  if (std::ranges::count(steps, nullptr) == 0) {
    co_await PlaySteps(std::move(steps));
  } else {
    co_await Reach(PlotBegin);
    co_await Reach(PlotPreEnd);
  }
  co_await Reach(PlotEnd);
}

Routine PlotManager::PlaySteps(std::vector<const TablePlot*> steps) {
  player = CommonMethod::HoldPlayer();
  if (DialogManager::Exists()) talk = DialogManager::Instance().CurrentModalDialog();
  if (auto* spoken = dynamic_cast<ComplexDialog*>(talk.Get())) spoken->StandStill();
  co_await cover.ShowInOutEffect(StyleOf(steps.front()->inStyle));
  co_await Reach(PlotBegin);
  for (const TablePlot* row : steps) {
    const TablePlot* previous = std::exchange(currentStep, row);
    co_await Reach(PlotStepPreBegin);
    if (previous && previous->outStyle != row->inStyle) co_await cover.HideInOutEffect();
    if (previous) co_await cover.ShowInOutEffect(StyleOf(row->inStyle));
    co_await Data<PlotReports>().DoPlotStart(*row);
    co_await NextFrame();
    if (previous) {
      DialogManager::CloseCurrentModalDialog();  // that of the step before may still wait for a task's reply
    } else {
      LeaveTalk();
      scene.TakeSnapshot();
    }
    co_await PlayStep(*row);
    co_await Reach(PlotStepEnd);
  }
  scene.RestoreModifications();
  scene.RestoreTrack();
  co_await Reach(PlotPreEnd);
  if (!request.cancelOutEffect) Run(cover.HideInOutEffect());
}

// The talk that led here, with its light and its music. It goes in the frame in which there is something in its place.
void PlotManager::LeaveTalk() {
  if (const auto left = std::exchange(talk, nullptr)) left->Close();
}

Routine PlotManager::PlayStep(const TablePlot& row) {
  scene.Apply(row);
  const auto content = PlotContent::Create(row);
  scene.RestoreTrack();
  if (content) {
    content->Play(text::ParseOr(row.plotParam1, 0));
    co_await Watch(*content, row);
    wasSkipped |= content->IsSkip;
  }
  if (!content || content->IsErrored) co_await cover.HideInOutEffect();
  co_await Data<PlotReports>().DoPlotEnd(row, wasSkipped);
}

Routine PlotManager::Watch(PlotContent& content, const TablePlot& row) {
  co_await Until([&content] { return content.IsPlayStarted || content.IsErrored; });
  if (content.IsErrored) co_return;
  co_await Reach(PlotStepBegin);
  co_await cover.HideInOutEffect();
  const double since = TheClock().unscaledTime;
  co_await Until([this, &content, since] { return content.IsPlayEnded || content.IsLost() || ShallSkip(since); });
  if (!content.IsPlayEnded) content.Stop();
  co_await cover.ShowInOutEffect(StyleOf(row.outStyle));
  co_await Reach(PlotStepPreEnd);
  co_await Until([&content] { return content.IsUnloaded; });
}

bool PlotManager::ShallSkip(double since) const {
  const bool isOfSkipped = request.plotSeqGuid != 0 && request.plotSeqGuid == skippedGuid;
  const bool isLate = request.autoSkipTimeout >= 0 && TheClock().unscaledTime - since > request.autoSkipTimeout;
  return shouldSkip || isOfSkipped || isLate;
}

bool PlotManager::LeadsElsewhere() const { return currentStep && PlotReports::LeadsElsewhere(*currentStep); }

void PlotManager::Abort(int action, const PlayPlotSequencesArgs& waiting) {
  const bool isPlaying = action == playing;
  const PlayPlotSequencesArgs ended = isPlaying ? request : waiting;
  if (isPlaying) {
    StopAll();
    LeaveTalk();
    ResetStepPlayers();
    scene.RestoreModifications();
    if (!request.cancelOutEffect && !LeadsElsewhere()) cover.Drop();
    pauses = 0;
    Forget();
  }
  ended.onCancelledAction();
  EventManager::TriggerEvent(CommonEvent::ON_PLOT_CANCELLED, ended.plotSeqId);
}

// What is left over the screen goes with the change that it was left for, or when that does not come.
void PlotManager::Forget() {
  constexpr float patience = 20;
  CallLater(patience, {this, &PlotManager::Uncover});
  if (!LeadsElsewhere()) player = {};
  request = {};
  currentStep = nullptr;
  shouldSkip = wasSkipped = false;
  playing = 0;
}

// --- what the player has seen, and what is kept ready

bool PlotManager::IsOnlyOncePlot(int plotSeqId) {
  const auto* first = TablePlotBlo::GetFirstTablePlotByPlotSeqId(plotSeqId);
  return first && first->isOnlyOnce != 0;
}

bool PlotManager::IsPlotInHistory(int plotSeqId) {
  const auto* first = TablePlotBlo::GetFirstTablePlotByPlotSeqId(plotSeqId);
  return first && Me().IsPlotInHistory(first->id);
}

void PlotManager::Preload(int plotSeqId) {
  const auto* first = TablePlotBlo::GetFirstTablePlotByPlotSeqId(plotSeqId);
  if (!first || first->plotType != std::to_underlying(PlotType::PlotClip)) return;
  PlotClipManager::Instance().Preload(text::ParseOr(first->plotParam1, 0));
}

void PlotManager::UnloadAllPreloadedPlots() {
  if (auto* clips = PlotClipManager::Existing()) clips->UnloadAllPreloadedResources();
}

/*
 * Plays one step of a plot as a clip, an episode or a dialog, and tells its progress through the
 * flags of PlotContent. Create picks the class, and Play hands the id to the manager or helper
 * concerned, along with callbacks that set the flags. A clip is unloaded when its manager says so.
 * Episodes and dialogs end first and are closed plotSweepMaskDuration later, which leaves time to
 * cover them.
 */
#include "story/plot/PlotContent.h"

#include "base/Clock.h"
#include "base/Parse.h"
#include "features/tasks/TaskData.h"
#include "queries/TableDialogBlo.h"
#include "queries/TablePlotBlo.h"
#include "queries/TableSceneBlo.h"
#include "render/cameras/CameraTools.h"
#include "render/scene_art/life/ArtSceneLight.h"
#include "scene/SceneManager.h"
#include "story/cutscene/PlotClipManager.h"
#include "story/dialogs/DialogBase.h"
#include "story/dialogs/DialogHelper.h"
#include "story/dialogs/talks/ComplexDialog.h"
#include "story/plot/PlotEpisodeManager.h"
#include "story/PlotManager.h"
#include "tables/TableConfig.h"

namespace {
// From Begin to Unload `world` holds the scene's cameras and light switched off. Letting go of it
// gives them back.
class PlotContent_PlotClip : public PlotContent {
 public:
  void Play(int id) override {
    const auto* row = TablePlotBlo::GetTablePlotClip(id);
    const auto& scene = SceneManager::Instance().currentScene;
    // A row without a SceneId may play in any scene. One that names another scene, or no row or
    // scene at all, fails before anything has started.
    const bool isHere = row && scene && (row->SceneId.empty() || row->SceneId == scene->SceneName);
    if (!isHere) return Fail();
    PlotClipManager::Instance().PlayPlotClip(*row, {.onBegin = {this, &PlotContent_PlotClip::Begin},
                                                    .onSkip = {this, &PlotContent_PlotClip::Skip},
                                                    .onEnd = {this, &PlotContent_PlotClip::End},
                                                    .onUnload = {this, &PlotContent_PlotClip::Unload},
                                                    .onFail = {this, &PlotContent_PlotClip::Fail}});
  }
  void Stop() override { PlotClipManager::Instance().Skip(); }

 private:
  void Begin() {
    world = Together({CameraTools::HideAllCameras(), ArtSceneLight::SwitchOff()});  // it brings its own
    IsPlayStarted = true;
  }
  void Skip() { IsSkip = true; }
  void End() {
    PlotEpisodeManager::Instance().DoReset();  // it may have begun one
    IsPlayEnded = true;
  }
  void Unload() {
    world = {};
    IsUnloaded = true;
  }
  void Fail() { IsErrored = true; }

  Hold world;
};

// What stays on the screen until it is covered.
class LastingContent : public PlotContent {
 protected:
  void End() {
    IsPlayEnded = true;
    PlotManager::Instance().CallLater(TableConfig::plotSweepMaskDuration, {this, &LastingContent::Unload});
  }
  void Unload() {
    Close();
    IsUnloaded = true;
  }
  // Runs after the delay, so an override has to cope with content that has gone in the meantime.
  virtual void Close() = 0;
};

class PlotContent_PlotEpisode : public LastingContent {
 public:
  void Play(int id) override {
    // Refused here, because PlayPlotEpisode would begin and end an episode without steps within
    // the same call.
    if (TablePlotBlo::GetTablePlotEpisodeStep(id).empty()) {
      IsErrored = true;
      return;
    }
    // The last argument keeps the final line on the screen when the episode ends, until Close
    // hides it. On a skip the manager calls Skip before End, so IsSkip is known by the time
    // IsPlayEnded is set.
    PlotEpisodeManager::Instance().PlayPlotEpisode(
        id, [this] { IsPlayStarted = true; }, {this, &PlotContent_PlotEpisode::End},
        {this, &PlotContent_PlotEpisode::Skip}, false);
  }
  void Stop() override { PlotEpisodeManager::Instance().Skip(); }

 private:
  void Skip() { IsSkip = true; }
  void Close() override { PlotEpisodeManager::Instance().HideStepUI(); }
};

bool IsTaskAwaited() {
  const auto& tasks = TaskData::Instance();
  // A goal that is finished by hand does not count, even while its reply is due.
  return tasks.FindTask([](const TaskLocal& task) { return task.AwaitsReply(); }) ||
         tasks.FindTarget([](const TaskTargetLocal& goal) { return goal.AwaitsReply() && !goal.manualFinish; });
}

// What a talk leads to for a task is some moments off. Who taps on the town between them would lose the task.
Routine CloseOnceAnswered(Handle<DialogBase> talk) {
  constexpr double patience = 3, toBegin = 0.3;
  const double start = TheClock().unscaledTime;
  // Ends 0.3 seconds after the last frame in which a reply was due, and 3 seconds after the start
  // at the latest. If the reply comes at 1.0, the talk closes at about 1.3, unless another wait
  // begins before that and moves `awaited` on. The handle is checked on every round, as the talk
  // may go away by itself.
  for (double now = start, awaited = start; talk && now - start < patience && now - awaited < toBegin;) {
    co_await NextFrame();
    now = TheClock().unscaledTime;
    if (IsTaskAwaited()) awaited = now;
  }
  if (talk) talk->Close();
}

class PlotContent_Dialog : public LastingContent {
 public:
  void Play(int id) override {
    if (!TableDialogBlo::GetTableDialogById(id)) {
      IsErrored = true;
      return;
    }
    auto args = std::make_shared<ComplexDialogOpenArgs>(id);
    args->manualClose = true;
    DialogHelper::OpenDialog(std::move(args), {this, &PlotContent_Dialog::HandleDialogOpen},
                             {this, &PlotContent_Dialog::HandleDialogResult});
  }
  void Stop() override {
    // A talk that was taken away gives no result any more, so the step is ended from here.
    if (IsLost()) return End();
    if (IsOpen()) dialog->Close();
  }
  // Before the start an empty handle only means that the dialog has not opened yet.
  bool IsLost() const override { return IsPlayStarted && !dialog; }

 private:
  // Null means that the opening failed, and sets IsErrored in place of IsPlayStarted.
  void HandleDialogOpen(DialogBase* opened) {
    dialog = opened;
    (opened ? IsPlayStarted : IsErrored) = true;
  }
  void HandleDialogResult(DialogBase* answered) {
    const auto* result = answered ? answered->ResultAs<ComplexDialogResultArgs>() : nullptr;
    // Set before End, so that whoever sees IsPlayEnded can rely on it. No result counts as not
    // skipped.
    IsSkip = result && result->isSkip;
    End();
  }
  void Close() override {
    if (!IsOpen()) return;
    // While a reply is due the talk stays up, standing still, and the routine closes it later.
    // Unload does not wait for that: IsUnloaded is set as soon as this returns.
    if (!IsTaskAwaited()) return dialog->Close();
    if (auto* talk = dynamic_cast<ComplexDialog*>(dialog.Get())) talk->StandStill();
    PlotManager::Instance().Run(CloseOnceAnswered(dialog));
  }
  bool IsOpen() const { return dialog && dialog->State() == DialogState::Opened; }

  Handle<DialogBase> dialog;
};
}

std::unique_ptr<PlotContent> PlotContent::Create(const TablePlot& step) {
  switch (static_cast<PlotType>(step.plotType)) {
    case PlotType::PlotClip: return std::make_unique<PlotContent_PlotClip>();
    case PlotType::PlotEpisode: return std::make_unique<PlotContent_PlotEpisode>();
    case PlotType::Dialog: return std::make_unique<PlotContent_Dialog>();
    default: return nullptr;
  }
}

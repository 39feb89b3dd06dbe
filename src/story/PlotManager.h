#pragma once
#include "base/Any.h"
#include "framework/core/Singleton_Enjin.h"
#include "story/plot/PlotCover.h"
#include "story/plot/SceneModifications.h"

class DialogBase;
class PlotContent;

enum class PlotState;
enum class PlotType { PlotClip = 1, PlotEpisode, Dialog };

// What to play, and who goes on when. Its routines are waited for.
struct PlayPlotSequencesArgs {
  using Action = Callback<void()>;
  using RoutineHook = Callback<Routine(const Any& args)>;

  int plotSeqId = -1;
  std::vector<int> plotStepIds{};  // none: all of the sequence, in a part for each scene that it leads to
  Action onPreBeginAction{}, onBeginAction{}, onPreEndAction{}, onEndAction{};
  Action onStepPreBeginAction{}, onStepBeginAction{}, onStepPreEndAction{}, onStepEndAction{};
  Action onCancelledAction{};  // in place of the end
  RoutineHook onPreBeginRoutine{}, onBeginRoutine{}, onPreEndRoutine{}, onEndRoutine{};
  RoutineHook onStepPreBeginRoutine{}, onStepBeginRoutine{}, onStepPreEndRoutine{}, onStepEndRoutine{};
  Any args{};
  bool cancelOutEffect = false;  // the screen stays covered at the end: the caller has something to put there
  float autoSkipTimeout = -1;    // seconds for each step; below 0: as long as it takes
  int plotSeqGuid = 0;           // what the parts of one request share
};

// Plays the story's sequences, rows of `TablePlot`, one after the other: cutscenes, lines over pictures, talks.
//   PlotManager::Instance().PlayPlotSequences({.plotSeqId = 3, .onEndAction = {this, &Quest::GoOn}});
// Everybody hears where it stands by the events from ON_PLOT_PRE_BEGIN on: the sequence's id, and that of the step.
class PlotManager : public Singleton_Enjin<PlotManager> {
 public:
  using Action = PlayPlotSequencesArgs::Action;

  void Init();
  void DoReset();  // nothing plays or waits any more
  void UnInit();
  bool Inited() const { return inited; }

  // False for a sequence without steps.
  bool PlayPlotSequences(int plotSeqId, Action onBeginAction = {}, Action onPreEndAction = {},
                         Action onStepBeginAction = {}, Action onStepPreEndAction = {}, Action onCancelledAction = {});
  bool PlayPlotSequences(PlayPlotSequencesArgs request);
  bool PlayPlotSequencesEx(PlayPlotSequencesArgs request, int actionQueueId);

  void PausePlotQueue();  // as often as `ResumePlotQueue`
  void ResumePlotQueue();
  void SetPlotQueueActive(bool active);  // whatever was paused
  void SkipCurrentPlotSequences(bool skipAllSplittedPlotSteps);
  void StopCurrentPlotSequence();
  void StopAllPlotSequences();
  void Uncover();  // what `cancelOutEffect` has left over the screen, once the scene or the battle behind it stands

  bool IsPlayingPlotSequences() const { return playing != 0; }
  int PendingPlotCount() const;
  bool IsPlayingOrPendingPlotSequences() const { return IsPlayingPlotSequences() || PendingPlotCount() > 0; }

  static bool IsOnlyOncePlot(int plotSeqId);
  static bool IsPlotInHistory(int plotSeqId);
  static void Preload(int plotSeqId);
  static void UnloadAllPreloadedPlots();

 private:
  class PlotSequenceAction;

  void Begin(int action, PlayPlotSequencesArgs given);
  void Abort(int action, const PlayPlotSequencesArgs& waiting);
  void Forget();
  Routine Play();
  Routine PlaySequence();
  Routine PlaySteps(std::vector<const TablePlot*> steps);
  void LeaveTalk();
  Routine PlayStep(const TablePlot& row);
  Routine Watch(PlotContent& content, const TablePlot& row);
  Routine Reach(PlotState state);
  bool ShallSkip(double since) const;
  bool LeadsElsewhere() const;  // into another scene

  bool inited = false;
  int pauses = 0;
  int playing = 0;      // the action whose sequence plays
  int skippedGuid = 0;  // a request of which no part shall be seen
  PlayPlotSequencesArgs request;
  const TablePlot* currentStep = nullptr;
  bool shouldSkip = false, wasSkipped = false;
  Handle<DialogBase> talk;  // that led here, until what it has led to is there
  SceneModifications scene;
  PlotCover cover;
  Hold player;  // who stands still meanwhile, and until they are where it leads
};

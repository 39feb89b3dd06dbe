#pragma once
#include "engine/text/Text.h"
#include "engine/widgets/Button.h"
#include "story/plot/CanvasManager.h"

struct TablePlotEpisodeStep;

// Shows a few lines of talk over whatever is on the screen, one after the other.
class PlotEpisodeManager : public CanvasManager<PlotEpisodeManager> {
 public:
  // Takes the place of what it showed, which is not told. Without `hideWhenEnd` the last line stays.
  void PlayPlotEpisode(int id, Callback<void()> beginAction, Callback<void()> endAction,
                       Callback<void()> skipAction = {}, bool hideWhenEnd = true);
  void NextStep();
  void Skip();
  void DoReset();  // at once, and without telling
  void HideStepUI() { step.SetActive(false); }

 private:
  void ShowCurrentStep();
  Routine AdvanceAfter(float seconds);

  Ui<Node> step{this, "step"};
  Ui<Text> talkerNameText{this, "talkerNameText"}, content{this, "content"};
  Ui<Button> nextButton{this, "nextButton", &PlotEpisodeManager::NextStep};
  Ui<Button> skipButton{this, "skipButton", &PlotEpisodeManager::Skip};

  std::vector<TablePlotEpisodeStep*> steps;
  size_t current = 0;
  Callback<void()> onEnd, onSkip;
  bool isSkip = false, hidesWhenEnd = true;
};

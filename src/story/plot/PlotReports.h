#pragma once
#include "data/LoginData.h"
#include "engine/routines/Routine.h"

struct TablePlot;

// Tells the server of each step of a plot, and keeps which ones the player has seen.
class PlotReports : public LoginData {
 public:
  void Listen() override;

  // Both wait for the server's word, but not for ever.
  Routine DoPlotStart(const TablePlot& step);
  Routine DoPlotEnd(const TablePlot& step, bool isSkip);
  static bool LeadsElsewhere(const TablePlot& step);  // into another scene
  static void RefreshPlotHistory();

 private:
  bool isStartKnown = false, isEndKnown = false, leadsAway = false;
};

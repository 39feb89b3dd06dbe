#pragma once
#include "base/Find.h"
#include "tables/TableCopyrightFilesFilter.h"
#include "tables/TablePlot.h"
#include "tables/TablePlotAudio.h"
#include "tables/TablePlotClip.h"
#include "tables/TablePlotEpisodeStep.h"

// The number behind each value is part of a lookup key in the filter table, so it has to agree
// with the data.
enum class CopyrightFilterFileType { PlotAudio = 0 };

// Plots: sequences of steps, episodes, clips and their sounds.
struct TablePlotBlo {
  static Rows<TablePlotClip> GetAllTablePlotClips() { return tablePlotClipDao.CacheList(); }
  static TablePlot* GetTablePlotById(int id) { return tablePlotDao.GetById(id); }
  static Rows<TablePlot> GetTablePlotByPlotSeqId(int plotSeqId) { return tablePlotDao.GetByOneIndex(plotSeqId); }
  static TablePlot* GetFirstTablePlotByPlotSeqId(int plotSeqId) { return First(tablePlotDao.GetByOneIndex(plotSeqId)); }
  // Step ids are searched within one sequence, so two sequences may use the same step id.
  static TablePlot* GetTablePlot(int plotSeqId, int plotStepId) {
    return Find(tablePlotDao.GetByOneIndex(plotSeqId), &TablePlot::plotStepID, plotStepId);
  }
  static Rows<TablePlotEpisodeStep> GetTablePlotEpisodeStep(int plotEpsiodeId) {
    return tablePlotEpisodeStepDao.GetByOneIndex(plotEpsiodeId);
  }
  static TablePlotClip* GetTablePlotClip(int plotClipId) { return tablePlotClipDao.GetById(plotClipId); }
  static TableCopyrightFilesFilter* GetCopyrightFilesFilter(std::string_view fileName, CopyrightFilterFileType type) {
    // This index is asked with text for both keys, so the type is turned into digits: PlotAudio
    // becomes "0". The temporary that holds the digits lives until the whole expression ends,
    // which keeps the pointer valid during the lookup.
    return First(tableCopyrightFilesFilterDao.GetByTwoIndex(fileName, fmt::format_int(static_cast<int>(type)).c_str()));
  }
  static TablePlotAudio* GetTablePlotAudio(std::string_view id) { return tablePlotAudioDao.GetById(id); }
};

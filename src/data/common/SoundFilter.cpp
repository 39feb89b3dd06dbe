#include "data/common/SoundFilter.h"

#include "tables/TableCopyrightFilesFilter.h"

bool CommonMethod::IsAudioCopyRightEnable(std::string_view audioName) {
  constexpr std::string_view plotAudio = "0";
  const auto file = audioName.substr(audioName.rfind('/') + 1);
  return std::ranges::none_of(tableCopyrightFilesFilterDao.GetByTwoIndex(file, plotAudio),
                              [](const auto* row) { return row->copyrightProblem == 1; });
}

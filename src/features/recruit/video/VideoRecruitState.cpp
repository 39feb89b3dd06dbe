/*
 * Shows the two reward steps of the video recruit. Open sets what the tables fix, with nothing
 * reached; SC_RefreshUI then adds the wished hero's name and the steps reached, and can run as
 * often as the data changes.
 */
#include "features/recruit/video/VideoRecruitState.h"

#include "base/Find.h"
#include "base/Parse.h"
#include "engine/templates/Class.h"
#include "features/recruit/video/VideoRecruitNetwork.h"
#include "tables/TableHero.h"
#include "tables/TableVideoRecruitConfig.h"
#include "tables/TableVideoRecruitSlider.h"

static Class<VideoRecruitStateOneLine> lineEntry{"VideoRecruitStateOneLine"};
static Class<VideoRecruitState> videoRecruitStateEntry{"VideoRecruitState"};

void VideoRecruitState::Open() {
  const auto steps = tableVideoRecruitSliderDao.CacheList();
  upLine->num = FieldOr(At(steps, 0), &TableVideoRecruitSlider::NeedCount, 0);
  downLine->num = FieldOr(At(steps, 1), &TableVideoRecruitSlider::NeedCount, 0);
  downLine->heroName = "";
  ShowReached(0);

  constexpr int lineWidthRow = 2;
  Rect& line = *upLine->finishLine;
  // If the setting is missing or is not a number, the line keeps its present width. Its height
  // never changes here.
  const auto width = FieldOr(tableVideoRecruitConfigDao.GetById(lineWidthRow), &TableVideoRecruitConfig::value, "");
  line.SetSizeDelta({text::ParseOr(width, line.SizeDelta().x), line.SizeDelta().y});
}

void VideoRecruitState::SC_RefreshUI() {
  const auto& pool = VideoRecruitNetwork::Instance();
  if (!pool.VideoRecruitItemData()) return;
  downLine->heroName = std::string(FieldOr(tableHeroDao.GetById(pool.SelectHeroId()), &TableHero::heroName, ""));
  // Any other state leaves the marks as they were.
  if (const int state = pool.State(); state >= 0 && state <= 2) ShowReached(state);
}

// The steps add up: 1 marks the upper line, 2 marks both, 0 clears them.
void VideoRecruitState::ShowReached(int rewards) {
  upLine->got->SetActive(rewards >= 1);
  upLine->finishLine->node.SetActive(rewards >= 1);
  downLine->got->SetActive(rewards >= 2);
}

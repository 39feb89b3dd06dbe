#include "data/activities/RoadToStrongData.h"

#include "framework/time/ServerTimerTool.h"
#include "network/Talk.h"
#include "protocol/activity.h"

static const LoginDataEntry<RoadToStrongData> roadToStrongDataEntry;

void RoadToStrongData::Listen() { On(&RoadToStrongData::SetData); }

void RoadToStrongData::SetData(const msg::SCRequestNauticaladventure& state) {
  isActivityOpen = state.adventureIsOpen || state.challengeIsOpen;
  _isDominateOpen = state.challengeIsOpen;
  dominateEndTime = ServerTimerTool::Java2CSTimeLocale(state.challengeEndTime);
  _isPlotOpen = state.adventureIsOpen;
  plotEndTime = ServerTimerTool::Java2CSTimeLocale(state.adventureEndTime);
  _curAdventChapt = state.currentChapterId;
}

bool RoadToStrongData::Lasts(Date end) { return ServerTimerTool::CurrentTime() <= end; }

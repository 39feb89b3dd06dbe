#include "features/team/DominateSeaData.h"

#include "base/Log.h"

static const LoginDataEntry<DominateSeaData> dominateSeaDataEntry;

void DominateSeaData::Listen() { NOT_BUILT("the messages of the sea challenge"); }

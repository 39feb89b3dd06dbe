/*
 * Registers UIExternalInfo by name as a kind of data asset.
 */
#include "render/page_models/UIExternalInfo.h"

#include "engine/templates/DataAsset.h"

static DataAsset<UIExternalInfo> uiExternalInfoEntry{"UIExternalInfo"};

#include "features/maps/MapSubPageItem.h"

#include "common/SceneChecks.h"
#include "engine/templates/Class.h"
#include "queries/TableSceneBlo.h"
#include "queries/TableSceneExtraBlo.h"
#include "tables/TableTextBlo.h"
#include "tables/TableWorldSubMap.h"
#include "ui/boxes/Confirm.h"
#include "ui/pictures/ShowPicture.h"

static Class<MapSubPageItem> mapSubPageItemEntry{"MapSubPageItem"};

void MapSubPageItem::SetData(const TableWorldSubMap& row, const msg::Ref<msg::WorldMap>& server,
                             Callback<void(int)> onChoose) {
  sceneId = row.sceneId;
  mapInfo = server;
  choose = std::move(onChoose);
  const bool wasThere = CommonMethod::HavedGoToScene(sceneId);
  btnGroup = wasThere ? "UI_map_zuobiao" : "UI_map_icon_qianwang";
  btnText = T(wasThere ? "Maze_Btn_Transfer" : "text_task_goto");
  const int type = FieldOr(TableSceneBlo::GetTableScene(sceneId), &TableScene::type, 0);
  sceneType = fmt::format("[{}]", T(fmt::format("SceneType{}", type)));
  sceneDes = T(fmt::format("SceneProp{}", std::to_underlying(TableSceneExtraBlo::GetSceneStateType(sceneId))));
  subMapDes = std::string(row.mapName);
  ShowPicture(*icon, TextureType::WORLDMAP, row.mapIcon);
  lockObj.SetActive(!(mapInfo && mapInfo->open));
}

void MapSubPageItem::ClickBtn() {
  if (!mapInfo || mapInfo->open) return choose(sceneId);
  Tip(mapInfo->message);
}

#pragma once
#include <string>
#include <vector>

#include "base/maths/Maths.h"

class Mesh;
class Texture;

// What a chapter's map consists of while it is laid out.
namespace WarChessEditor {
struct GridTypeData {
  int typeId = 0;     // of a ground its picture; of what stands there a WarChessUnitType
  int objectId = 0;   // 0: none is chosen yet
  int direction = 0;  // left, right, forward, back
  std::string typeDesc{};
};

struct GridEventData {
  int eventID = 0, chapterId = 0, eventType = 0;
  std::string conditionLogic{}, buffId{}, extendParam{};
};

struct Grid {
  int gridIndex = 0, x = 0, y = 0;
  GridTypeData gridTypeData{}, gridUnitData{};
  std::vector<GridEventData> gridEventDatas{};
};

struct CustomEditorConfig {
  std::shared_ptr<Mesh> unitMesh{}, startPointMesh{}, buffMesh{}, boxMesh{}, blockMesh{};
  std::vector<Color> colors{};                     // by what stands there
  std::vector<std::shared_ptr<Texture>> graphs{};  // by ground
  std::string excelFolderPath{};
};
}

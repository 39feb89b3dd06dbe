#pragma once
#include <string>

class ModelRenderKit;
class Node;
class UFRouteSceneObj;

// Puts components of the sea fight onto nodes that stand in the scene already.
namespace UnionFightSceneObjUtilities {
UFRouteSceneObj& AttachUFRouteSceneObj(Node& line);                                 // in place of one that is there
UFRouteSceneObj* AttachUFRouteSceneObjOnSceneObj(const std::string& sceneObjPath);  // none without such a node

// Lets a node look like the model of a loaded asset: none, and no kit on the node, where they do not fit.
ModelRenderKit* AttachModelRenderKitOnSceneObj(const std::string& assetPath, const std::string& sceneObjPath);
bool CopyModelRenderKitProperties(const ModelRenderKit& src, ModelRenderKit& dst);
}

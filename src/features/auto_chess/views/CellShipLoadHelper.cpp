#include "features/auto_chess/views/CellShipLoadHelper.h"

#include "assets/load_events/ModelLoadEvent.h"
#include "base/EnumText.h"
#include "engine/space/Collider.h"
#include "render/models/ModelRenderKit.h"
#include "render/models/SailorAnimation.h"
#include "tables/TableShip.h"
#include "tables/TableShipModel.h"

CellShipLoadHelper::CellShipLoadHelper(Node& modelTransform, LoadEventManager& loadEventManager,
                                       std::string loadEventName, Callback<void()> onModelLoadComplete)
    : _modelTransform(modelTransform),
      _loadEventManager(loadEventManager),
      _loadEventName(std::move(loadEventName)),
      _onModelLoadComplete(std::move(onModelLoadComplete)),
      _defaltLayer(modelTransform.Layer()) {}

void CellShipLoadHelper::LoadModel() {
  const auto* ship = tableShipDao.GetById(_shipId);
  const auto* look = ship ? tableShipModelDao.GetById(ship->modelId) : nullptr;
  if (look) _localScale = Vec3::one * 0.35f;
  const int wanted = look ? look->ModelId : 0;
  if (wanted == _curShipModelId) return;
  UnloadModel();
  if (wanted < 1 || !_loadEventManager) return;
  _loadEventManager->SendEvent<ModelLoadEvent>(wanted, _loadEventName);
  _curShipModelId = wanted;
}

ModelLoadEvent* CellShipLoadHelper::Event() const {
  if (_curShipModelId < 1 || !_loadEventManager) return nullptr;
  return _loadEventManager->GetLoadEvent<ModelLoadEvent>(_curShipModelId, _loadEventName);
}

void CellShipLoadHelper::Update() {
  const auto* event = _modelObj ? nullptr : Event();
  if (event && event->IsLoadComplete()) OnModelLoadComplete();
}

void CellShipLoadHelper::OnModelLoadComplete() {
  _modelObj = _modelTransform ? Event()->SpawnModel() : nullptr;
  if (_modelObj) {
    _modelObj->SetLayerBelow(_defaltLayer);
    _modelObj->SetParent(_modelTransform, Keep::Local);
    Place();
    _modelObj->SetName(std::to_string(_curShipModelId));
    if (auto* kit = _modelObj->Get<ModelRenderKit>()) kit->Initialize();
    if (!_modelObj->Get<CapsuleCollider>()) {
      auto& body = _modelObj->Add<CapsuleCollider>();
      body.SetCenter({0, 0.8f, 0});
      body.SetRadius(0.3f);
      body.SetHeight(1.8f);
    }
    _anim = _modelObj->Get<SailorAnimation>();
  }
  _onModelLoadComplete();
}

void CellShipLoadHelper::UnloadModel() {
  if (auto* event = Event()) {
    if (_modelObj) {
      DestroyNow(_modelObj->Get<CapsuleCollider>());
      if (auto* kit = _modelObj->Get<ModelRenderKit>()) kit->UnInitialize();
      ModelLoadEvent::UnSpawnModel(_modelObj);
    }
    event->Unload();
  }
  _modelObj = nullptr;
  _anim = nullptr;
  _curShipModelId = 0;
}

void CellShipLoadHelper::UpdateModel(int modelId, Node* modelObj) {
  _curShipModelId = modelId;
  _modelObj = modelObj;
  _anim = modelObj ? modelObj->Get<SailorAnimation>() : nullptr;
}

void CellShipLoadHelper::SetModelOffset(const Vec3& localPosition, const Vec3& localScale, const Vec3& localAngle) {
  _localPositionOffset = localPosition;
  _localScale = localScale;
  _localEulerAngles = localAngle;
  if (_modelObj) Place();
}

void CellShipLoadHelper::Place() {
  _modelObj->SetLocalPosition(_localPositionOffset);
  _modelObj->SetLocalScale(_localScale);
  _modelObj->SetLocalEuler(_localEulerAngles);
}

void CellShipLoadHelper::ResetModelLayer(std::string_view layerName) {
  _defaltLayer = text::FindEnum<layers::Layer>(layerName).value_or(layers::Default);
  if (_modelObj) _modelObj->SetLayerBelow(_defaltLayer);
}

void CellShipLoadHelper::PlayAnim(std::string_view animName) {
  if (_anim) _anim->Play(animName);
}

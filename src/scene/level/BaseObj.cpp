#include "scene/level/BaseObj.h"

void BaseObj::InitTranformFromOrigion(Node* target, const StoredTransform& stored, bool isLocal) {
  if (!target) return;
  isLocal ? target->SetLocalPosition(stored.worldPos) : target->SetPosition(stored.worldPos);
  target->SetEuler(stored.rot);
  target->SetLocalScale(stored.scale);
}

StoredTransform BaseObj::StoredTransformOf(const Node* source) {
  return source ? StoredTransform{source->Position(), source->Euler(), source->LocalScale()} : StoredTransform();
}

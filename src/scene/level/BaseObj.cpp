/*
 * Writes a stored place, rotation and scale to a node, and reads them from one.
 */
#include "scene/level/BaseObj.h"

void BaseObj::InitTranformFromOrigion(Node* target, const StoredTransform& stored, bool isLocal) {
  if (!target) return;
  // Only the place depends on `isLocal`; the scale is local either way.
  if (isLocal) {
    target->SetLocalPosition(stored.worldPos);
  } else {
    target->SetPosition(stored.worldPos);
  }
  target->SetEuler(stored.rot);
  target->SetLocalScale(stored.scale);
}

StoredTransform BaseObj::StoredTransformOf(const Node* source) {
  return source ? StoredTransform{source->Position(), source->Euler(), source->LocalScale()} : StoredTransform();
}

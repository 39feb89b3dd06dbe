#pragma once
#include "engine/cameras/Camera.h"

void MarkWhatIsInView();  // tells each renderer whether any camera sees it

// The components beside a camera that override OnImageDone: each hands its picture to the next one.
bool HasImageEffects(const Camera& camera);
RenderTexture::Format ImageFormat(const Camera& camera);
std::shared_ptr<RenderTexture> ThroughImageEffects(Camera& camera, std::shared_ptr<RenderTexture> picture);

bool CameraOnlyMakesItsCalls();  // one is at work now, and nobody looks

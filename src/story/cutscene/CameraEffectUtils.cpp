/*
 * Finds a shader by name and hands the callback its adapted form, or null when there is none.
 */
#include "story/cutscene/CameraEffectUtils.h"

#include "render/tools/ShaderLoadHelper.h"
#include "startup/device/ShaderLODManager.h"

void CameraEffectUtils::FindShaderAutoAdaptAsync(std::string_view name, const ShaderCallback& onLoadCallBack) {
  ShaderLoadHelper::AutoFind(name, [onLoadCallBack](const std::shared_ptr<Shader>& shader) {
    onLoadCallBack(shader ? ShaderLODManager::Instance().AdpateShader(shader) : nullptr);
  });
}

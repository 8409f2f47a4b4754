/*
 * Stores what the next scene should know in static fields, then passes the request to the engine.
 * The fields hold one set of values, so a second request made before the first scene has read them
 * replaces them.
 */
#include "client/VHApp/VHSceneLoader.h"

#include "client/VHApp/VHAppDef.h"

using engine::Engine;

VHSceneLoader::Operation VHSceneLoader::LoadScene(std::string_view sceneName, Mode mode, int iParam,
                                                  std::any oParam) {
  // Runs for additive loads too, so even those replace the values left for an earlier scene.
  SetParam("", iParam, std::move(oParam));
  // Only a single load ends a running chain of loads; an additive one leaves it going. An unset
  // CancelLoading must be tested first, since calling an empty std::function throws.
  if (mode == Mode::Single && CancelLoading) CancelLoading();
  return Engine::Get().LoadScene(sceneName, mode);
}

VHSceneLoader::Operation VHSceneLoader::LoadLoadingScene(std::string_view sceneName,
                                                         std::string_view nextSceneName, int iParam,
                                                         std::any oParam) {
  SetParam(nextSceneName, iParam, std::move(oParam));
  return Engine::Get().LoadScene(sceneName, Mode::Single);
}

void VHSceneLoader::SetParam(std::string_view nextSceneName, int iParam, std::any oParam) {
  NEXT_SCENE_NAME = nextSceneName;
  IPARAM = iParam;
  OPARAM = std::move(oParam);
}

VHSceneLoader::Operation VHSceneLoader::LoadZoneScene(std::string_view sceneName, Mode mode) {
  return VHAppDef::ASSET_BUNDLE_MODE ? Engine::Get().LoadScene(sceneName, mode) : nullptr;
}

bool VHSceneLoader::SetActiveScene(std::string_view sceneName) {
  return Engine::Get().SetActiveScene(sceneName);
}

VHSceneLoader::Operation VHSceneLoader::UnloadSceneAsync(std::string_view sceneName) {
  return Engine::Get().UnloadScene(sceneName);
}

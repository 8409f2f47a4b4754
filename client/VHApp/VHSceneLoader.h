#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/scene/Engine.h"

// Every change of scene goes through here, with what the next scene should know. A load is done on
// a later frame; the operation that it returns tells when, and whether there is such a scene.
class VHSceneLoader {
 public:
  using Operation = std::shared_ptr<engine::SceneOperation>;
  using Mode = engine::LoadMode;

  static Operation LoadScene(std::string_view sceneName, Mode mode = Mode::Single, int iParam = 0,
                             std::any oParam = {});
  // Through a scene that shows the loading and then goes on to the next one.
  static Operation LoadLoadingScene(std::string_view sceneName, std::string_view nextSceneName,
                                    int iParam = 0, std::any oParam = {});
  static void SetParam(std::string_view nextSceneName, int iParam, std::any oParam);

  // Zones come from bundles: without them there is none, and the operation is null.
  static Operation LoadZoneScene(std::string_view sceneName, Mode mode);

  static bool SetActiveScene(std::string_view sceneName);  // where new objects go
  static Operation UnloadSceneAsync(std::string_view sceneName);

  // Set while scenes are being loaded one after the other: another single scene ends that.
  static inline std::function<void()> CancelLoading;

  static constexpr int FROM_START = -1;  // IPARAM of the first scene after the start
  static inline int IPARAM = 0;
  static inline std::any OPARAM;
  static inline std::string NEXT_SCENE_NAME;
};

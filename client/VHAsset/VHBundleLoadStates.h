#pragma once

#include <memory>

#include "client/VHAsset/VHAssetBundleLoader.h"

// The steps of a patch run. Each makes its requests, looks at them on every tick, and hands over to
// the next one or ends the run.
std::shared_ptr<VHAssetBundleLoader::VHBundleLoadState> MakeBundleLoadState(
    VHAssetBundleLoader::E_ABM_STATE stateID);

/*
 * Writes texts, colours and pictures into widgets of the screens and makes new UI objects. A
 * picture is reached in two steps: an icon number leads to a row with the names of an atlas and a
 * sprite, and GetSprite loads that atlas and picks the sprite from it. When a step fails, the log
 * notes it and the widget keeps the picture it had.
 */
#include "client/VHUtils/VHContentUtils/VHUIUtil.h"

#include "client/VHApp/VHLayer.h"
#include "client/VHAsset/VHAssetServer.h"
#include "client/VHDataTable/VHAssetDataTable/VHIconDataTable.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/ui/Theme.h"

using engine::Format;
using engine::LogError;

void VHUIUtil::SetLabelColor(engine::Text* text, std::string_view msg, engine::Color color) {
  if (!text) return LogError(Format("VHUIUtil.SetLabelColor> text({0}) not found!!", msg));
  text->Set(msg);
  text->color = color;
}

void VHUIUtil::SetPrice(engine::Text& label, int amount, bool canPay) {
  SetLabelColor(&label, engine::Format("{0:N0}", amount),
                canPay ? engine::theme::kText : engine::theme::kDanger);
}

engine::GameObject& VHUIUtil::CreateUIObject(std::string name) {
  engine::GameObject& object = engine::GameObject::Create(std::move(name));
  object.SetLayer(VHLayer::UI);
  engine::Fill(object);
  return object;
}

std::shared_ptr<const engine::Sprite> VHUIUtil::GetSprite(std::string_view atlasName,
                                                          std::string_view spriteName) {
  const auto atlas = VHAssetServer::LoadAtlas(atlasName);
  if (atlas) return atlas->GetSprite(spriteName);
  LogError(Format("VHUIUtil.GetSprite> Atlas({0}) not found!!", atlasName));
  return nullptr;
}

void VHUIUtil::SetImageSprite(engine::Image* image, int iconID) {
  if (!image) return LogError(Format("VHUIUtil.SetImageSprite> Image({0}) is null!!", iconID));
  const VH_ICON_DATA* icon = nullptr;
  if (!VHIconDataTable::TRY_GET_ICON_DATA(iconID, icon))
    return LogError(Format("VHUIUtil.SetImageSprite> ICON_DATA({0}) not found!!", iconID));
  // GetSprite itself only logs a missing atlas, so this message is the one that names the icon's
  // sprite. The image is written only with a sprite in hand, never with null.
  if (auto sprite = GetSprite(icon->mAtlasName, icon->mSpriteName))
    image->sprite = std::move(sprite);
  else
    LogError(Format("VHUIUtil.SetImageSprite> Failed to GetSprite({0}, {1})!!", icon->mAtlasName,
                    icon->mSpriteName));
}

void VHUIUtil::SetImageSprite(engine::Image* image, int iconID, engine::Color color) {
  SetImageSprite(image, iconID);
  // A null image has been logged by the call above, so here it is just passed over.
  if (image) image->color = color;
}

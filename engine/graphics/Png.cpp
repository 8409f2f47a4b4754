#include "engine/graphics/Png.h"

#include <png.h>

#include <stdexcept>

namespace engine {

// Pixels on a side. A few bytes can claim to hold far more than fits into memory.
static constexpr png_uint_32 kLargest = 8192;

std::shared_ptr<Texture> ReadPng(std::string_view bytes) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return nullptr;
  if (image.width > kLargest || image.height > kLargest) {
    png_image_free(&image);
    return nullptr;
  }
  image.format = PNG_FORMAT_RGBA;
  auto picture = std::make_shared<Texture>();
  picture->width = static_cast<int>(image.width);
  picture->height = static_cast<int>(image.height);
  picture->pixels.resize(PNG_IMAGE_SIZE(image));
  if (!png_image_finish_read(&image, nullptr, picture->pixels.data(), 0, nullptr)) return nullptr;
  return picture;
}

static png_image Describe(const Texture& picture) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(picture.width);
  image.height = static_cast<png_uint_32>(picture.height);
  image.format = PNG_FORMAT_RGBA;
  return image;
}

std::string PackPng(const Texture& picture) {
  png_image image = Describe(picture);
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::string bytes(size, '\0');
  if (!png_image_write_to_memory(&image, bytes.data(), &size, 0, picture.pixels.data(), 0, nullptr))
    throw std::runtime_error(std::string("can't pack a picture: ") + image.message);
  bytes.resize(size);
  return bytes;
}

std::string WritePng(const std::string& path, const Texture& picture) {
  png_image image = Describe(picture);
  if (png_image_write_to_file(&image, path.c_str(), 0, picture.pixels.data(), 0, nullptr))
    return {};
  return "can't write " + path + ": " + image.message;
}

}  // namespace engine

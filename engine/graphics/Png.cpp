/*
 * Reads and writes PNG through libpng's simplified interface, with four bytes for each pixel.
 * Begin reads the header and refuses oversized pictures; OpenPng stops there and leaves a function
 * that decodes later, while ReadPng runs that function at once. Both writers start from the same
 * Describe.
 */
#include "engine/graphics/Png.h"

#include <png.h>

#include <stdexcept>

namespace engine {

// Pixels on a side. A few bytes can claim to hold far more than fits into memory.
static constexpr png_uint_32 kLargest = 8192;

// Begun, to be ended by who calls; false if there is none.
static bool Begin(png_image& image, std::string_view bytes) {
  image.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&image, bytes.data(), bytes.size())) return false;
  // Set after the header is read, since reading it fills in the file's own format.
  image.format = PNG_FORMAT_RGBA;
  if (image.width <= kLargest && image.height <= kLargest) return true;
  // The caller gets false and so won't end the image itself.
  png_image_free(&image);
  return false;
}

static std::vector<std::uint8_t> PixelsOf(std::string_view bytes) {  // none if it is damaged
  png_image image{};
  if (!Begin(image, bytes)) return {};
  std::vector<std::uint8_t> pixels(PNG_IMAGE_SIZE(image));
  // Finishing frees the image whether it succeeds or not, so no png_image_free is needed here.
  if (!png_image_finish_read(&image, nullptr, pixels.data(), 0, nullptr)) return {};
  return pixels;
}

std::shared_ptr<Texture> OpenPng(std::string_view bytes, std::shared_ptr<const void> owner) {
  png_image image{};
  if (!Begin(image, bytes)) return nullptr;
  auto picture = std::make_shared<Texture>();
  picture->width = static_cast<int>(image.width);
  picture->height = static_cast<int>(image.height);
  // The view doesn't own its bytes; the captured owner keeps them alive as long as the function
  // exists.
  picture->unpack = [bytes, owner = std::move(owner)] { return PixelsOf(bytes); };
  png_image_free(&image);
  return picture;
}

std::shared_ptr<Texture> ReadPng(std::string_view bytes) {
  auto picture = OpenPng(bytes, nullptr);
  if (!picture) return nullptr;
  picture->pixels = picture->unpack();
  // There is no owner here, so the function must not outlast this call: its view may point to
  // bytes that are gone.
  picture->unpack = nullptr;
  return picture->pixels.empty() ? nullptr : picture;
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
  // An upper bound for the packed size. Writing replaces it with the true one, to which the string
  // is then cut.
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

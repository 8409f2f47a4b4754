# The house, from the ground up. Each room may use those named behind USES, and what they use.

# engine/: the platform layer
room(engine_base FOLDERS engine/base PACKAGES icu-uc icu-i18n)
room(engine_scene FOLDERS engine/scene USES engine_base)
room(engine_net FOLDERS engine/net USES engine_base)
room(engine_services FOLDERS engine/services USES engine_base)
room(engine_web FOLDERS engine/web USES engine_services PACKAGES libcurl)
room(engine_assets FOLDERS engine/assets USES engine_web PACKAGES libcrypto)
room(engine_graphics FOLDERS engine/graphics USES engine_base PACKAGES libpng)
room(engine_ui FOLDERS engine/ui USES engine_scene engine_services engine_graphics)
# Rays and boxes need a tree and little more: less code, and faster, than a physics library behind an interface.
room(engine_physics FOLDERS engine/physics USES engine_base)
room(engine_world FOLDERS engine/world USES engine_ui engine_physics)
room(engine_nav FOLDERS engine/nav USES engine_base LIBRARIES Recast Detour)
room(engine_content FOLDERS engine/content USES engine_assets engine_world engine_nav)
# HarfBuzz and FreeType themselves: letters shared by all texts, at any size, where SDL2_ttf draws whole lines.
room(engine_window FOLDERS engine/window USES engine_world
     PACKAGES sdl2 SDL2_mixer epoxy harfbuzz freetype2 fontconfig icu-uc)

room_tests(engine_graphics_tests FOLDERS tests/engine/graphics USES engine_graphics)
room_tests(engine_ui_tests FOLDERS tests/engine/ui USES engine_ui)
room_tests(engine_base_tests FOLDERS tests/engine/base USES engine_base)
room_tests(engine_scene_tests FOLDERS tests/engine/scene USES engine_scene)
room_tests(engine_net_tests FOLDERS tests/engine/net USES engine_net)
room_tests(engine_services_tests FOLDERS tests/engine/services USES engine_services)
room_tests(engine_web_tests FOLDERS tests/engine/web USES engine_web)
room_tests(engine_assets_tests FOLDERS tests/engine/assets USES engine_assets)
room_tests(engine_physics_tests FOLDERS tests/engine/physics USES engine_physics)
room_tests(engine_world_tests FOLDERS tests/engine/world USES engine_world)
room_tests(engine_content_tests FOLDERS tests/engine/content USES engine_content)
room_tests(engine_nav_tests FOLDERS tests/engine/nav USES engine_nav)
room_tests(engine_window_tests FOLDERS tests/engine/window USES engine_window)

# client/: the game
set(common VHApp VHCommon VHDefine VHFirebaseManager VHLocalization VHUtils VHGame/VHGameDef)
set(data VHAsset VHDataTable VHSoundManager)
set(network VHNetwork VHGlobalData)
set(rules VHUtils/VHContentUtils 05_TOOLS)
set(widgets VHUI/VHUICommon)  # message boxes, buttons, dialogs: the world shows some, too
set(world VHGame)
set(screens VHPlatformManager VHUI)

function(client_room NAME)
  cmake_parse_arguments(C "" "" "WITHOUT;USES" ${ARGN})
  list(TRANSFORM ${NAME} PREPEND client/ OUTPUT_VARIABLE folders)
  list(TRANSFORM ${NAME} PREPEND tests/client/ OUTPUT_VARIABLE test_folders)
  room(client_${NAME} FOLDERS ${folders} WITHOUT ${C_WITHOUT} USES ${C_USES})
  room_tests(client_${NAME}_tests FOLDERS ${test_folders} WITHOUT ${C_WITHOUT} USES client_${NAME})
endfunction()

client_room(common WITHOUT VHUtils/VHContentUtils USES engine_world engine_assets)
client_room(data USES client_common engine_content)
client_room(network USES client_data engine_net engine_services)
client_room(rules USES client_network)
client_room(widgets USES client_rules)
client_room(world WITHOUT VHGame/VHGameDef USES client_widgets)
client_room(screens WITHOUT VHUI/VHUICommon USES client_world)

foreach(tests engine_ui_tests client_network_tests client_world_tests client_screens_tests)  # they hold frames to a budget of memory
  target_sources(${tests} PRIVATE tests/CountAllocations.cpp)
endforeach()

# server/: the practice server
room(practice FOLDERS server/practice USES client_rules)
room_tests(practice_tests FOLDERS tests/server USES practice)
add_executable(practice_server server/main.cpp)
target_link_libraries(practice_server PRIVATE practice)

# tools/content/: the rules that make the game world's tables
room(content_world FOLDERS tools/content USES client_data PACKAGES vorbisenc vorbis ogg)
room_tests(content_world_tests FOLDERS tests/tools/content USES content_world packer_checks)

# The program itself: engine, window and game put together
add_executable(client client/main.cpp)
target_link_libraries(client PRIVATE client_screens engine_window)

# Whole walks through the client.
room(gallery_walk FOLDERS tests/gallery WITHOUT program USES client_screens engine_window practice)
room_tests(journeys FOLDERS tests/journeys USES gallery_walk)
target_sources(journeys PRIVATE tests/CountAllocations.cpp)
add_executable(gallery tests/gallery/program/main.cpp)
target_link_libraries(gallery PRIVATE gallery_walk)

# The packer's checks know every component that a layout may name.
room(packer_checks FOLDERS tools/packer WITHOUT program USES client_screens)
room_tests(packer_checks_tests FOLDERS tests/tools/packer USES packer_checks)
add_executable(packer tools/packer/program/main.cpp)
target_link_libraries(packer PRIVATE packer_checks content_world)
# content/ → build/<kind>/content/, packed again only when a source or the packer changes
set(packed ${CMAKE_BINARY_DIR}/content.stamp)
add_custom_command(OUTPUT ${packed} DEPFILE ${packed}.d DEPENDS packer
                   COMMAND packer ${CMAKE_SOURCE_DIR} ${CMAKE_BINARY_DIR}/content ${packed})
add_custom_target(content ALL DEPENDS ${packed})

# benchmarks/*.cpp → one program, built only when asked for
file(GLOB bench_sources CONFIGURE_DEPENDS benchmarks/*.cpp)
add_executable(benchmarks EXCLUDE_FROM_ALL ${bench_sources} tests/CountAllocations.cpp)
target_link_libraries(benchmarks PRIVATE client_screens engine_window PkgConfig::engine_window_PKG
                      benchmark_main benchmark)
add_dependencies(benchmarks content)

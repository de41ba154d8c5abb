# Content that is made when the app is built.

# lumora_sounds(TARGET SOURCE_FOLDER OUT_FOLDER)
#
# Makes TARGET, which writes the sounds of every sounds.json below SOURCE_FOLDER into OUT_FOLDER. Each such target
# needs an OUT_FOLDER of its own. What is made from the sounds can depend on the file in the target's property STAMP.
function(lumora_sounds target source out)
  cmake_path(ABSOLUTE_PATH source BASE_DIRECTORY ${CMAKE_CURRENT_SOURCE_DIR})
  cmake_path(ABSOLUTE_PATH out BASE_DIRECTORY ${CMAKE_CURRENT_BINARY_DIR})
  cmake_path(SET tool NORMALIZE ${CMAKE_CURRENT_FUNCTION_LIST_DIR}/../tools/make-sounds)
  file(GLOB_RECURSE tables CONFIGURE_DEPENDS ${source}/sounds.json ${source}/*.json.in
    ${source}/*.wav ${source}/*.ogg ${source}/*.flac ${source}/*.mp3)
  file(GLOB lessons CONFIGURE_DEPENDS ${source}/../*.lesson.json)
  file(GLOB modules ${PROJECT_SOURCE_DIR}/tools/sounds/*.py)
  set(bank ${PROJECT_SOURCE_DIR}/activities/shared/content/words)

  # This list changes when a table is removed, which the remaining tables' dates would not show.
  set(table_list ${CMAKE_CURRENT_BINARY_DIR}/${target}-tables.txt)
  file(CONFIGURE OUTPUT ${table_list} CONTENT "${tables};${lessons}\n")

  set(stamp ${out}/.made-sounds)
  add_custom_command(OUTPUT ${stamp}
    COMMAND ${tool} ${source} ${out}
    DEPENDS ${tool} ${modules} ${bank}/words.txt ${bank}/sounds.json ${tables} ${lessons} ${table_list}
    COMMENT "Making the sounds of ${source}"
    VERBATIM)
  add_custom_target(${target} ALL DEPENDS ${stamp})
  set_target_properties(${target} PROPERTIES STAMP ${stamp})
endfunction()

# lumora_catalogue(TARGET SOURCE_FOLDER OUT_FOLDER)
#
# Makes TARGET, which packs SOURCE_FOLDER and the sounds made from it into OUT_FOLDER/catalog.json and its bundles.
# The build fails if one of its assets can't be loaded.
function(lumora_catalogue target source out)
  cmake_path(ABSOLUTE_PATH source BASE_DIRECTORY ${CMAKE_CURRENT_SOURCE_DIR})
  cmake_path(ABSOLUTE_PATH out BASE_DIRECTORY ${CMAKE_CURRENT_BINARY_DIR})
  set(sounds ${CMAKE_CURRENT_BINARY_DIR}/${target}-made)
  lumora_sounds(${target}-sounds ${source} ${sounds})

  file(GLOB_RECURSE files CONFIGURE_DEPENDS ${source}/*)
  set(file_list ${CMAKE_CURRENT_BINARY_DIR}/${target}-files.txt)
  file(CONFIGURE OUTPUT ${file_list} CONTENT "${files}\n")

  get_target_property(sounds_stamp ${target}-sounds STAMP)
  add_custom_command(OUTPUT ${out}/catalog.json
    COMMAND lumora-pack ${out} ${source} ${sounds}
    DEPENDS lumora-pack ${files} ${file_list} ${target}-sounds ${sounds_stamp}
    COMMENT "Packing ${source}"
    VERBATIM)
  add_custom_target(${target} ALL DEPENDS ${out}/catalog.json)
endfunction()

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
  file(GLOB members ${PROJECT_SOURCE_DIR}/activities/shared/content/legacy/characters/*/*Data.json)
  set(bank ${PROJECT_SOURCE_DIR}/activities/shared/content/words)

  # A folder's date changes with each recording that comes into it or goes.
  file(GLOB recordings LIST_DIRECTORIES TRUE CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/recordings/*)

  # This list changes when a table is removed, which the remaining tables' dates would not show.
  set(table_list ${CMAKE_CURRENT_BINARY_DIR}/${target}-tables.txt)
  file(CONFIGURE OUTPUT ${table_list} CONTENT "${tables};${lessons}\n")

  set(stamp ${out}/.made-sounds)
  add_custom_command(OUTPUT ${stamp}
    COMMAND ${tool} ${source} ${out}
    DEPENDS ${tool} ${modules} ${members} ${bank}/words.txt ${bank}/sounds.json ${tables} ${lessons} ${table_list}
            ${recordings}
    COMMENT "Making the sounds of ${source}"
    VERBATIM)
  add_custom_target(${target} ALL DEPENDS ${stamp})
  set_target_properties(${target} PROPERTIES STAMP ${stamp})
endfunction()

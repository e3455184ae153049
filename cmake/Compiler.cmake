# How everything is compiled and linked.

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)
set(CMAKE_RUNTIME_OUTPUT_DIRECTORY ${PROJECT_BINARY_DIR})

# Designated initialisers leave out what keeps its default, which -Wextra would take for a mistake.
add_compile_options(-Wall -Wextra -Werror -Wno-missing-field-initializers -Woverloaded-virtual -pipe)
# GCC 12 does not see that a Link on the stack leaves its ring before it goes.
add_compile_options($<$<CONFIG:Release,RelWithDebInfo>:-Wno-dangling-pointer>)
add_compile_definitions(GLM_FORCE_CTOR_INIT)

set(WARDEN_SANITIZERS "" CACHE STRING "What to hand to -fsanitize")
if(WARDEN_SANITIZERS)
    add_compile_options(-fsanitize=${WARDEN_SANITIZERS} -fno-sanitize-recover=all)
    # The sanitizers' own code misleads this warning. The release build has it.
    add_compile_options(-Wno-maybe-uninitialized)
    add_compile_definitions(_GLIBCXX_ASSERTIONS)
    add_link_options(-fsanitize=${WARDEN_SANITIZERS})
    # The sanitizers' tables hold millions of addresses. Moving them would cost every test more than a second.
    add_link_options(-no-pie)
endif()
if(WARDEN_SANITIZERS MATCHES address)
    # GCC would have the address sanitizer guard each record of the other one, over a million, at the start and the end of
    # every test. An index beyond a static array is still noticed, by -fsanitize=bounds or the library's assertions.
    add_compile_options(--param=asan-globals=0)
endif()

# A failing test names its file by the path in the project. A whole one could be that of another checkout, which has filled
# the cache. Debuggers and sanitizers still get whole ones.
add_compile_options(-fmacro-prefix-map=${PROJECT_SOURCE_DIR}/=)

find_program(CCACHE ccache)
if(CCACHE)
    # With relative paths, several checkouts share one cache. The inode cache saves reading the precompiled headers anew
    # for every file.
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_INODECACHE=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime CCACHE_DEPEND=1 ${CCACHE})
endif()

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()

# Thin archives only name their objects, so changing one file does not copy the whole library.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcsT <TARGET> <LINK_FLAGS> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_FINISH "")

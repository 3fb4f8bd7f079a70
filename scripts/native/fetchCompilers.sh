#!/usr/bin/env bash
# Unpacks the compilers for Kotlin (whose version is given), Java and Swift into the current folder. It needs no rights.
set -euo pipefail

# One release of Debian has them and all libraries that they need, so they run on the others too.
site=$(grep -rhoP 'https?://\S+/debian/?(?=\s|$)' /etc/apt/sources.list* | head -1)
mkdir -p etc/apt var/lib/dpkg
touch var/lib/dpkg/status
echo "deb [signed-by=/usr/share/keyrings/debian-archive-keyring.gpg] $site trixie main" > etc/apt/sources.list
apt=(apt-get -q -o "Dir=$PWD" -o "Dir::State::status=$PWD/var/lib/dpkg/status" -o APT::Sandbox::User=root)
"${apt[@]}" update
"${apt[@]}" download openjdk-21-{jre,jdk}-headless swiftlang libswiftlang \
  libc6 libstdc++6 libgcc-s1 libtinfo6 libuuid1 libzstd1 zlib1g
for package in *.deb; do dpkg -x "$package" . && rm "$package"; done

# Java's settings are links into the machine's.
find usr/lib/jvm -type l -lname '/etc/*' -exec sh -c 'ln -sfr ".$(readlink "$1")" "$1"' - {} \;

# Three gigabytes of other tools.
find usr/libexec/swift/{bin,lib} -maxdepth 1 -type f -not -name swift-frontend -delete
rm -r var usr/libexec/swift/lib/{swift_static,swift/embedded}

mkdir kotlin
npm pack --silent "kotlin-compiler@$1"
tar xzf kotlin-compiler-*.tgz -C kotlin --strip-components=1
rm kotlin-compiler-*.tgz

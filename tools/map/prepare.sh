#!/usr/bin/env bash
# Installs what the map tools need (beside Node with npm) and lays the raw data in build/map.
set -eu
cd "$(dirname "$0")/../.."
apt-get install -y --no-install-recommends python3-numpy python3-scipy python3-skimage python3-netcdf4 python3-pil \
    gmt gmt-gshhg-full gmt-gshhg-high gmt-gshhg-low fonts-noto-core > /dev/null

mkdir -p build/map && cd build/map
[ -d relief ] || { apt-get download marble-qt-data && dpkg -x marble-qt-data_*.deb relief && rm marble-qt-data_*.deb; }
[ -d node_modules/world-atlas ] || npm install --no-save --ignore-scripts three-globe world-atlas > /dev/null

# sea 0, land 1, lakes 2, islands in them 3: the whole map, and Europe in detail
# (in two parts, because a mask of more than half the earth comes out with holes)
if [ ! -f world.nc ]; then
    gmt grdlandmask -Gwest.nc=nb -R-140/20/-25/84 -I0.02 -Dh -A0/0/4 -N0/1/2/3/4
    gmt grdlandmask -Geast.nc=nb -R20/115/-25/84 -I0.02 -Dh -A0/0/4 -N0/1/2/3/4
    gmt grdpaste west.nc east.nc -Gworld.nc=nb
    rm west.nc east.nc
fi
[ -f europe.nc ] || gmt grdlandmask -Geurope.nc=nb -R-27/66/26/77 -I0.005 -Df -A1/0/4 -N0/1/2/3/4

# rivers by size
for size in 1 2 3 4; do
    [ -f rivers-$size.txt ] || gmt coast -M -R-140/115/-25/84 -Dh -I$size > rivers-$size.txt
done

[ -f height.png ] || /usr/bin/python3 - <<'PY'
from PIL import Image
image = Image.new("L", (10800, 5400))
for row in range(8):
    for column in range(16):
        tile = f"relief/usr/share/marble/data/maps/earth/srtm/3/{row:06d}/{row:06d}_{column:06d}.jpg"
        image.paste(Image.open(tile), (column * 675, row * 675))
image.save("height.png")
PY

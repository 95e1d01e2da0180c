// Takes the faces and icons of the game out of their packages: node collect.mjs FOLDER
import { copyFileSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";

const here = dirname(fileURLToPath(import.meta.url));
/**
 * Without a folder argument this is undefined, and mkdirSync throws before anything is copied.
 */
const target = process.argv[2];
const faces = {
  Display: "exo-2/900Black_Italic",
  Bold: "exo-2/800ExtraBold_Italic",
  Body: "exo-2/700Bold",
  Japanese: "dela-gothic-one/400Regular",
};

mkdirSync(target, { recursive: true });
for (const [name, folder] of Object.entries(faces)) {
  const source = join(here, "node_modules/@expo-google-fonts", folder);
  const font = readdirSync(source).find((file) => file.endsWith(".ttf"));
  copyFileSync(join(source, font), join(target, `${name}.ttf`));
}

const lines = [];
for (const [set, names] of Object.entries(JSON.parse(readFileSync(join(here, "icons.json"))))) {
  // The width here belongs to the whole set and applies to icons that state none of their own.
  const { icons, width } = JSON.parse(readFileSync(join(here, "node_modules/@iconify-json", set, "icons.json")));
  for (const name of names) {
    if (!icons[name]) throw new Error(`${set} has no icon "${name}"`);
    // The space before d keeps attributes that merely end in d, such as id, from matching.
    const paths = [...icons[name].body.matchAll(/ d="([^"]+)"/g)].map((match) => match[1]);
    // An icon "flag" of width 24 with two paths becomes "flag|24|M0 0h4 M2 2v3".
    lines.push([name, icons[name].width ?? width, paths.join(" ")].join("|"));
  }
}
writeFileSync(join(target, "Signs.icons"), lines.join("\n"));

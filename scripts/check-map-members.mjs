// Fails where app code uses a part of the map service that our stand-in lacks: such a screen would
// work with a key only, and break in development and in every test. Part of `npm run lint`.
import { fileURLToPath } from 'node:url';
import ts from 'typescript';

const root = fileURLToPath(new URL('..', import.meta.url));
const standIn = `${root}src/app/shared/map/stand-in/`;
const { config } = ts.readConfigFile(`${root}tsconfig.app.json`, ts.sys.readFile);
const { fileNames, options } = ts.parseJsonConfigFileContent(config, ts.sys, root);
const program = ts.createProgram(fileNames, options);
const checker = program.getTypeChecker();

const isOfService = (declaration) =>
  declaration.getSourceFile().fileName.includes('@types/google.maps/');

/** Members of the service that the stand-in's lists name, and what leads to them. */
const members = new Set();
const names = new Set(['maps']);
const readList = (type) => {
  const made = type.getConstructSignatures().flatMap((one) => one.getReturnType().getProperties());
  for (const member of [...type.getProperties(), ...made]) {
    if (member.declarations?.some(isOfService)) {
      member.declarations.forEach((declaration) => members.add(declaration));
    } else {
      names.add(member.name);
      readList(checker.getTypeOfSymbol(member));
    }
  }
};
program
  .getSourceFile(`${standIn}index.ts`)
  .statements.filter(ts.isInterfaceDeclaration)
  .forEach((list) => readList(checker.getTypeAtLocation(list)));

/** Records that the app writes itself may be read again in full; their types check them. */
const isOwnRecord = ({ parent }) =>
  ts.isInterfaceDeclaration(parent) &&
  /(Icon|Label|Literal|Options|Padding|Request|Style)$/.test(parent.name.text);

const faults = [];
const check = (symbol, node) => {
  const declarations = symbol?.declarations?.filter(isOfService) ?? [];
  const isKnown = (declaration) =>
    members.has(declaration) ||
    // A name of a type alone, which is nothing at run time.
    ts.isInterfaceDeclaration(declaration) ||
    isOwnRecord(declaration) ||
    (ts.isModuleBlock(declaration.parent) && names.has(symbol.name)) ||
    (ts.isModuleDeclaration(declaration) && names.has(symbol.name));
  if (declarations.length && !declarations.some(isKnown)) {
    report(node, `the stand-in has no "${symbol.name}"`);
  }
};
const report = (node, fault) => {
  const file = node.getSourceFile();
  const { line } = file.getLineAndCharacterOfPosition(node.getStart());
  faults.push(`${file.fileName.slice(root.length)}:${line + 1}: ${fault}`);
};

const visit = (node) => {
  if (ts.isPropertyAccessExpression(node)) check(checker.getSymbolAtLocation(node.name), node.name);
  if (ts.isBindingElement(node) && ts.isObjectBindingPattern(node.parent)) {
    const name = (node.propertyName ?? node.name).getText();
    check(checker.getTypeAtLocation(node.parent).getProperty(name), node);
  }
  if (ts.isHeritageClause(node) && ts.isClassLike(node.parent)) {
    const [{ expression }] = node.types;
    if (checker.getSymbolAtLocation(expression)?.declarations?.some(isOfService)) {
      report(node, 'make an instance instead; the service is not there yet when classes load');
    }
  }
  ts.forEachChild(node, visit);
};
for (const file of program.getSourceFiles()) {
  const isApp = file.fileName.startsWith(`${root}src/`) && !file.fileName.startsWith(standIn);
  if (isApp) visit(file);
}

if (faults.length) {
  console.error(`Map service members that the stand-in lacks:\n${faults.join('\n')}`);
  process.exit(1);
}

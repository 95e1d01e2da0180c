/*
 * Finds each concrete figure of the assembly by reflection, which is why they need a constructor
 * without parameters, and prints one line for each one chosen, sorted by name.
 */
using System.Globalization;
using Quennarvolt.Benchmarks;

Figure[] figures =
[
    .. from type in typeof(Figure).Assembly.GetTypes()
    where type.IsSubclassOf(typeof(Figure)) && !type.IsAbstract
    let figure = (Figure)Activator.CreateInstance(type)!
    orderby figure.Name
    select figure,
];

// Names are checked before anything is measured, so a misspelt one fails at once.
if (Array.Find(args, name => !Array.Exists(figures, figure => figure.Name == name)) is { } unknown)
{
    Console.Error.WriteLine($"There is no figure {unknown}, only {string.Join(", ", figures.Select(static figure => figure.Name))}");
    return 1;
}

// Arguments name the figures to measure; without any, all are.
foreach (var figure in figures)
    if (args.Length == 0 || args.Contains(figure.Name))
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure.Name} {figure.Measure():0.###} {figure.Unit}"));
return 0;

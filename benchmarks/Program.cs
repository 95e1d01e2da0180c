using System.Globalization;
using Quennarvolt.Benchmarks;

// Arguments name the figures to measure; without any, all are.
var figures =
    from type in typeof(Figure).Assembly.GetTypes()
    where type.IsSubclassOf(typeof(Figure)) && !type.IsAbstract
    let figure = (Figure)Activator.CreateInstance(type)!
    where args.Length == 0 || args.Contains(figure.Name)
    orderby figure.Name
    select figure;

foreach (var figure in figures)
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure.Name} {figure.Measure():0.###} {figure.Unit}"));

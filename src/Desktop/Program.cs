Console.WriteLine("Quennarvolt");

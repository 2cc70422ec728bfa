Console.WriteLine("Moonforge");

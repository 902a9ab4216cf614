Console.WriteLine("Lavafall");

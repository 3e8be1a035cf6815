using Game.Battle;

namespace TableTool;

/// <summary>One way in which something can drop: as several piles, each with an amount from min to max.</summary>
public readonly record struct DropWeightOne(int Count, int Weight, int Min, int Max)
{
    /// <summary>
    /// Draws one of several texts by weight; null when there is none. It allocates nothing, because it runs for each dead monster.
    /// </summary>
    public static DropWeightOne? Draw(string[]? texts)
    {
        var total = 0;
        foreach (var text in texts ?? [])
            total += Read(text).Weight;
        if (total <= 0)
            return null;
        var draw = GameLogic.Random(0, total);
        foreach (var text in texts!)
        {
            var pile = Read(text);
            if (draw < pile.Weight)
                return pile;
            draw -= pile.Weight;
        }

        return null;
    }

    /// <summary>Reads "count,weight,min,max". Without all four numbers nothing drops; what follows them does not matter.</summary>
    public static DropWeightOne Read(ReadOnlySpan<char> text)
    {
        Span<int> numbers = stackalloc int[4];
        var count = 0;
        foreach (var part in text.Split(','))
        {
            if (count == numbers.Length)
                break;
            if (!int.TryParse(text[part], out numbers[count]))
                return default;
            count++;
        }

        return count == numbers.Length ? new(numbers[0], numbers[1], numbers[2], numbers[3]) : default;
    }
}

namespace Game.Save;

/// <summary>Small records that windows, battles and rules share.</summary>
public sealed partial class LocalSave
{
    /// <summary>A cost or a reward.</summary>
    /// <param name="type">1 for a currency; anything else for an item.</param>
    public sealed record RewardData(int type = 0, int id = 0, int count = 0)
    {
        public static RewardData OfItem(int id, int count = 0) => new(0, id, count);

        public static RewardData OfCurrency(int id, int count) => new((int)PropType.eCurrency, id, count);

        public RewardData Times(int number) => this with { count = (int)Math.Min(int.MaxValue, (long)count * number) };
    }

    /// <summary>A date and time that is the same for everyone.</summary>
    public sealed record DateTimeClass(int year, int month, int day, int hour, int minute, int second);

    /// <summary>A time after the opening of the player's server.</summary>
    public sealed record OpenServerDateClass(int day, int hour, int minute, int second);
}

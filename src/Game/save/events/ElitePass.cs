using ClientLogic.Data;

namespace Game.Save;

/// <summary>
/// The acorn pass. Stamps fill its levels, and after the last one each further level brings a chest. It has three sets of gifts.
/// </summary>
public static class ElitePass
{
    /// <summary>
    /// The days for which the pass lasts before it begins again. They are counted from the day on which the server opened.
    /// </summary>
    private const int RoundDays = 30;

    /// <summary>
    /// Which set of gifts the pass has: 0 in the player's first rounds; then 1 until the end of the round with the date that the table
    /// names, and 2 after it. The day on which the pass began decides, so that nothing changes before it ends.
    /// </summary>
    /// <param name="opened">When the player's server opened.</param>
    public static int Edition(LocalModelManager tables, PlayerDBPassport pass, uint opened)
    {
        var options = tables.Passport.GetBeanById(0)?.Option;
        var date = options?.FirstOrDefault(static entry => entry.KeyStr == "[年月日]");
        if (pass.CanivalCount < 2 || date is not { IntArray: [var year, var month, var day, ..] })
            return 0;
        var openingDay = opened / TimeAPI.Day;
        var firstDay = pass.CannivalKey.GetCarnivalTime() / TimeAPI.Day;
        // The table counts months from 0.
        var changeDay = (int)(new DateTime(year, month + 1, day, 0, 0, 0, DateTimeKind.Utc) - DateTime.UnixEpoch).TotalDays;
        var roundsToChange = MathF.Ceiling((changeDay - openingDay) / (float)RoundDays);
        return firstDay - openingDay < roundsToChange * RoundDays ? 1 : 2;
    }

    public static DBCKeyValue[]? Gifts(PassLevel level, int edition, bool isFree) => (edition, isFree) switch
    {
        (0, true) => level.FreeReward_2,
        (1, true) => level.FreeReward2_2,
        (_, true) => level.FreeReward3_3,
        (0, _) => level.PayReward_2,
        (1, _) => level.PayReward2_2,
        _ => level.PayReward3_3,
    };

    /// <summary>The picture that stands for the gifts of a level.</summary>
    public static string? Icon(PassLevel level, int edition, bool isFree) => (edition, isFree) switch
    {
        (0, true) => level.FreeIcon_2,
        (1, true) => level.FreeIcon2_2,
        (_, true) => level.FreeIcon3_3,
        (0, _) => level.PayIcon_2,
        (1, _) => level.PayIcon2_2,
        _ => level.PayIcon3_3,
    };

    /// <summary>The level after the others, whose chest comes again and again.</summary>
    public static int LastLevel(LocalModelManager tables)
    {
        var last = tables.Passport.GetBeanById(0)?.MaxLevel_2 ?? -1;
        return last >= 0 ? last : int.MaxValue;
    }

    /// <summary>The next chest that the player has reached and not taken; null for none.</summary>
    public static int? NextChest(LocalModelManager tables, PlayerDBPassport pass)
    {
        var next = Math.Max(LastLevel(tables), pass.GainLevel + 1);
        return pass.Level >= next ? next : null;
    }

    /// <summary>How many stamps a level takes. Levels after the last one take as many as that.</summary>
    public static int StampsFor(LocalModelManager tables, int level) =>
        Math.Max(1, tables.Passport.GetBeanById(Math.Min(level, LastLevel(tables)))?.Exp_2 ?? int.MaxValue);
}

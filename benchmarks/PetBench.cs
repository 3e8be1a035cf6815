using TableTool;

namespace Benchmarks;

/// <summary>
/// What each pet does in real battles: how many of its shots hit who stands and who walks, how long it pauses, and its share of the damage.
/// </summary>
public static class PetBench
{
    /// <summary>Takes one pet into one chapter.</summary>
    public const string Player = "pet-player";

    private static readonly int[] chapters = [5, 12, 20];

    /// <summary>What stands where in the line that tells of one pet in one chapter.</summary>
    private enum Column
    {
        Pet = 1,
        HitsOnStanding,
        ShotsAtStanding,
        HitsOnWalking,
        ShotsAtWalking,
        PetDamage,
        AllDamage,
        LongestPause,
    }

    /// <param name="only">Pets by number; all of them when there is none.</param>
    public static void Run(int[] only)
    {
        CreatureBench.Begin([]);
        var chosenPets = LocalModelManager.Instance.Character_Baby.GetAllBeans().Select(static row => row.BabyID)
            .Where(pet => only is [] || only.Contains(pet));
        var players = chosenPets.SelectMany(static pet => chapters, static (pet, chapter) => new[] { $"{pet}", $"{chapter}" });
        var tales = ChapterBench.Play(players, Player);
        Console.WriteLine("    pet  hits who stands  who walks  longest pause  share of the damage");
        var pets = tales.Where(static tale => tale[0] == Player).GroupBy(static tale => tale[(int)Column.Pet]);
        foreach (var pet in pets.OrderBy(static pet => pet.Key))
        {
            Console.WriteLine($"{pet.Key}  {Percent(Column.HitsOnStanding, Column.ShotsAtStanding),13:F0} %"
                + $"  {Percent(Column.HitsOnWalking, Column.ShotsAtWalking),7:F0} %  {Numbers(Column.LongestPause).Max(),11:F1} s"
                + $"  {Percent(Column.PetDamage, Column.AllDamage),17:F0} %");

            double Percent(Column part, Column whole) => 100 * Numbers(part).Sum() / Math.Max(1, Numbers(whole).Sum());

            IEnumerable<double> Numbers(Column column) => pet.Select(tale => double.Parse(tale[(int)column]));
        }

        foreach (var fault in tales.Where(static tale => tale[0] == "fault"))
            Console.WriteLine(string.Join(' ', fault));
    }
}

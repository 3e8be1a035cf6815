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

    /// <param name="only">Pets by number; all of them when there is none.</param>
    public static void Run(int[] only)
    {
        CreatureBench.Begin([]);
        var pets = LocalModelManager.Instance.Character_Baby.GetAllBeans().Select(static row => row.BabyID)
            .Where(pet => only is [] || only.Contains(pet));
        var tales = ChapterBench.Play(pets.SelectMany(static pet => chapters, static (pet, chapter) => new[] { $"{pet}", $"{chapter}" }), Player);
        Console.WriteLine("    pet  hits who stands  who walks  longest pause  share of the damage");
        foreach (var pet in tales.Where(static tale => tale[0] == Player).GroupBy(static tale => tale[1]).OrderBy(static pet => pet.Key))
        {
            Console.WriteLine($"{pet.Key}  {Share(2, 3),13:F0} %  {Share(4, 5),7:F0} %  {pet.Max(static tale => double.Parse(tale[8])),11:F1} s"
                + $"  {Share(6, 7),17:F0} %");

            double Share(int part, int whole) => 100 * Sum(part) / Math.Max(1, Sum(whole));

            double Sum(int column) => pet.Sum(tale => double.Parse(tale[column]));
        }

        foreach (var fault in tales.Where(static tale => tale[0] == "fault"))
            Console.WriteLine(string.Join(' ', fault));
    }
}

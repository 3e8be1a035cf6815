using Game.Battle;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>The places of the line-up: who fights stands in the first row, who helps in the second.</summary>
internal sealed class LineUp
{
    private const int HelpingPlaces = 10053;

    private CopiedCells<PetSoltItemOne>? first, second;
    private Func<int, int> petAt = static _ => -1;
    private Action? waiting;

    public LineUp(SceneObject firstRow, SceneObject secondRow) => Singletons.Get<Templates>()
        .Load("UIPanel/MainUI/Baby/PetNew/PetSoltItemOne", made =>
    {
        GameTools.SetParentNormal(made, firstRow);
        var cell = made.GetComponent<PetSoltItemOne>()!;
        first = new(cell, firstRow);
        second = new(cell, secondRow);
        waiting?.Invoke();
    });

    private List<PetSoltItemOne> Cells => [.. first?.Shown ?? [], .. second?.Shown ?? []];

    /// <param name="pets">Who stands at a place; below 1 for nobody.</param>
    /// <param name="tap">What a tap on an open place does; null for nothing.</param>
    public void Show(Func<int, int> pets, Action<int>? tap)
    {
        petAt = pets;
        waiting = () => Show(pets, tap); // for as long as the cell is loading
        var fighting = Save.FightingPets;
        first?.Show([.. Enumerable.Range(0, fighting)], Fill);
        second?.Show([.. Enumerable.Range(fighting, Game.App.GameConfig.GetValue<int>(HelpingPlaces))], Fill);

        void Fill(PetSoltItemOne cell, int slot)
        {
            cell.SceneObject.Name = $"Place{slot}";
            cell.InitData(slot, Save.RunData.BabyOpenFlag[slot], pets(slot));
            cell.OnClickCall = tap is null ? null : () => tap(slot);
        }
    }

    /// <summary>The cell of a place; null where it is not shown.</summary>
    public PetSoltItemOne? At(int slot) => Cells.ElementAtOrDefault(slot);

    /// <summary>A pet has just come to its place.</summary>
    public void Greet(int pet)
    {
        foreach (var (slot, cell) in Cells.Index())
            if (pet > 0 && petAt(slot) == pet)
                cell.PlaySlotEffect();
    }

    public void Close() => Cells.ForEach(static cell => cell.OnClose());
}

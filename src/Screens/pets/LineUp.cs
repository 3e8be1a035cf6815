using Game.Battle;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>The places of the line-up: pets that fight stand in the first row, those that help in the second.</summary>
internal sealed class LineUp
{
    private const int HelpingPlacesRow = 10053;

    private CopiedCells<PetSoltItemOne>? firstCells, secondCells;
    private Func<int, int> petAt = static _ => -1;
    private Action? showWhenLoaded;

    public LineUp(SceneObject firstRow, SceneObject secondRow) =>
        Singletons.Get<Templates>().Load("UIPanel/MainUI/Baby/PetNew/PetSoltItemOne", cellObject =>
        {
            GameTools.SetParentNormal(cellObject, firstRow);
            var cell = cellObject.GetComponent<PetSoltItemOne>()!;
            firstCells = new(cell, firstRow);
            secondCells = new(cell, secondRow);
            showWhenLoaded?.Invoke();
        });

    private List<PetSoltItemOne> Cells => [.. firstCells?.Shown ?? [], .. secondCells?.Shown ?? []];

    /// <param name="pets">Gives the pet of a place; below 1 for none.</param>
    /// <param name="tap">Runs when an open place is pressed; null for nothing.</param>
    public void Show(Func<int, int> pets, Action<int>? tap)
    {
        petAt = pets;
        showWhenLoaded = () => Show(pets, tap);
        var fighting = Save.FightingPets;
        firstCells?.Show([.. Enumerable.Range(0, fighting)], Fill);
        secondCells?.Show([.. Enumerable.Range(fighting, Game.App.GameConfig.GetValue<int>(HelpingPlacesRow))], Fill);

        void Fill(PetSoltItemOne cell, int slot)
        {
            cell.SceneObject.Name = $"Place{slot}";
            cell.InitData(slot, Save.RunData.BabyOpenFlag[slot], pets(slot));
            cell.OnClickCall = tap is null ? null : () => tap(slot);
        }
    }

    /// <summary>The cell of a place; null where it is not shown.</summary>
    public PetSoltItemOne? At(int slot) => Cells.ElementAtOrDefault(slot);

    /// <summary>Lights up the place of a pet that has just come there.</summary>
    public void ShineAt(int pet)
    {
        foreach (var (slot, cell) in Cells.Index())
            if (pet > 0 && petAt(slot) == pet)
                cell.PlaySlotEffect();
    }

    public void Close() => Cells.ForEach(static cell => cell.OnClose());
}

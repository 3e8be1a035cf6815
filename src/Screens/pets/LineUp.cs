using Game.Battle;
using Screens.Shared;

namespace Screens.Pets;

/// <summary>The places of the line-up: pets that fight stand in the first row, those that help in the second.</summary>
internal sealed class LineUp
{
    private const int HelpingPlaceCountRow = 10053;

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
    /// <param name="onTap">Called when an open place is pressed; null for nothing.</param>
    /// <param name="nextPet">Whom a press on an empty place brings; -1 where the player is asked then.</param>
    public void Show(Func<int, int> pets, Action<int>? onTap, int nextPet = -1)
    {
        petAt = pets;
        showWhenLoaded = () => Show(pets, onTap, nextPet);
        var fightingCount = Save.FightingPetCount;
        var placeCount = fightingCount + Game.App.GameConfig.GetValue<int>(HelpingPlaceCountRow);
        var nextPlace = Enumerable.Range(0, placeCount).FirstOrDefault(slot => Save.RunData.BabyOpenFlag[slot] && pets(slot) < 1, -1);
        firstCells?.Show([.. Enumerable.Range(0, fightingCount)], Fill);
        secondCells?.Show([.. Enumerable.Range(fightingCount, placeCount - fightingCount)], Fill);

        void Fill(PetSoltItemOne cell, int slot)
        {
            cell.SceneObject.Name = $"Place{slot}";
            cell.InitData(slot, Save.RunData.BabyOpenFlag[slot], pets(slot));
            cell.OnClickCall = onTap is null ? null : () => onTap(slot);
            // In two places at once, the pet would seem to stand there already.
            if (onTap is not null && slot == nextPlace)
                cell.ShowNextPet(nextPet);
        }
    }

    /// <summary>The cell of a place; null where it is not shown.</summary>
    public PetSoltItemOne? CellAt(int slot) => Cells.ElementAtOrDefault(slot);

    /// <summary>Plays an effect at the place to which a pet has just come.</summary>
    public void PlayArrival(int petID)
    {
        foreach (var (slot, cell) in Cells.Index())
            if (petID > 0 && petAt(slot) == petID)
                cell.PlaySlotEffect();
    }

    public void ShowPrices() => Cells.ForEach(static cell => cell.ShowPrice());

    public void Close() => Cells.ForEach(static cell => cell.OnClose());
}

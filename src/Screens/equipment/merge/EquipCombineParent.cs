using System.Numerics;

namespace Screens.Equipment;

/// <summary>The slots of a merge. The first one holds the piece that gets better, the others hold pieces that are used up.</summary>
public sealed partial class EquipCombineParent : Component
{
    [View] private List<Transform> mCombineBG = null!;
    [View] private List<EquipCombineChooseOne> mChooses = null!;

    /// <summary>The index in the list of the piece in each slot; -1 for an empty slot.</summary>
    private int[] chosenIndices = [];

    /// <summary>The place where the hero wears the pieces that are merged.</summary>
    private int wornPlace;

    public Action<EquipCombineChooseOne>? OnCombineDown { get; set; }

    /// <summary>The piece that gets better.</summary>
    public LocalSave.EquipOne? Main => mChooses[0].mEquipData;

    /// <summary>The pieces that are used up, up to the first empty slot.</summary>
    public List<LocalSave.EquipOne> Materials
    {
        get
        {
            var pieces = mChooses.Skip(1).Select(static slot => slot.mEquipData);
            return [.. pieces.TakeWhile(static piece => piece is not null).OfType<LocalSave.EquipOne>()];
        }
    }

    /// <summary>Begins a merge with this number of slots, and reserves the first for the piece that gets better.</summary>
    public void init_data(int count, EquipCombineOne equip)
    {
        wornPlace = equip.mData.Position;
        chosenIndices = [equip.mIndex, .. Enumerable.Repeat(-1, count - 1)];
    }

    /// <summary>Shows the slots, with the piece that gets better in the first.</summary>
    public void Init(int count, EquipCombineOne equip)
    {
        foreach (var (index, slot) in mChooses.Take(count).Index())
        {
            slot.SceneObject.SetActive(true);
            slot.Init(index, equip.mData);
            slot.OnButtonClick = OnCombineDown;
        }

        mChooses[0].Set_Choose_Equip(equip);
    }

    /// <summary>Empties and hides all slots for false. For true it does nothing, since <see cref="Init"/> shows the slots.</summary>
    public void Show(bool isShown)
    {
        if (isShown)
            return;
        wornPlace = 0;
        Array.Fill(chosenIndices, -1);
        foreach (var slot in mChooses)
        {
            slot.Clear();
            slot.SceneObject.SetActive(false);
        }
    }

    /// <summary>Whether a piece belongs to the same place as the one that gets better.</summary>
    public bool can_choose(EquipCombineOne cell) => wornPlace == cell.mData.Position;

    /// <summary>Puts a piece into the first empty slot.</summary>
    /// <returns>The slot; null when all are full.</returns>
    public EquipCombineChooseOne? ChooseOne(EquipCombineOne cell)
    {
        var index = FindEmpty();
        if (index < 0)
            return null;
        chosenIndices[index] = cell.mIndex;
        mChooses[index].Set_Choose_Equip(cell);
        return mChooses[index];
    }

    public void down_one(int index)
    {
        if (GetIndex(index) < 0)
            return;
        chosenIndices[index] = -1;
        mChooses[index].Clear();
    }

    /// <summary>The first empty slot; -1 when all are full.</summary>
    public int FindEmpty() => Array.IndexOf(chosenIndices, -1);

    public bool Is_Full() => FindEmpty() < 0;

    /// <summary>Whether nothing lies beside the piece that gets better.</summary>
    public bool IsEmpty() => chosenIndices.Skip(1).All(static index => index < 0);

    /// <summary>The slot that holds a piece; -1 for none.</summary>
    public int choose_index(EquipCombineOne cell) => Array.IndexOf(chosenIndices, cell.mIndex);

    public EquipCombineChooseOne? GetChoose(int index) => index < 0 ? null : mChooses.ElementAtOrDefault(index);

    /// <summary>The index in the list of the piece in a slot; -1 for an empty slot.</summary>
    public int GetIndex(int index) => index >= 0 && index < chosenIndices.Length ? chosenIndices[index] : -1;

    [ForScripts]
    public void modify_chooseindex(int index, int value) => chosenIndices[index] = value;

    [ForScripts]
    public float GetScale(int index) => mCombineBG[index].LocalScale.X;

    public Vector3 GetPosition(int index) => mCombineBG[index].Position;
}

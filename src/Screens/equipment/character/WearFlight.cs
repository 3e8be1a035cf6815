using System.Numerics;

namespace Screens.Equipment;

/// <summary>Where a piece is that the player wants to wear.</summary>
public enum UIState
{
    eNormal = 0,
    eWear = 1,
    eWearing = 2,
    eEmptyWearing = 3,
}

/// <summary>A piece on its way to the hero: it flies to its place, or waits until the player has picked one.</summary>
public sealed class WearFlight
{
    /// <summary>Shows the piece; null while it is loading.</summary>
    public EquipOneCtrl? Cell { get; private set; }

    public UIState State { get; private set; }

    public void Load(Transform parent, Action? arrived = null) => UIResourceCreator.Instance.GetEquip(parent, cell =>
    {
        Cell = cell;
        cell?.SceneObject.SetActive(false);
        arrived?.Invoke();
    });

    /// <returns>False when nothing changes, as in the middle of a flight.</returns>
    /// <param name="force">Also in the middle of a flight.</param>
    public bool Change(UIState next, bool force)
    {
        if (State == next || !force && State is UIState.eEmptyWearing or UIState.eWearing)
            return false;
        State = next;
        if (next == UIState.eNormal)
            Cell?.SceneObject.SetActive(false);
        return true;
    }

    /// <summary>Shows a piece where its flight begins.</summary>
    public void Lay(LocalSave.EquipOne equip, Vector3 from)
    {
        if (Cell is not { } cell)
            return;
        cell.SceneObject.SetActive(true);
        cell.Init(equip);
        cell.Transform.Position = from;
        cell.Transform.LocalScale = Vector3.One;
    }
}

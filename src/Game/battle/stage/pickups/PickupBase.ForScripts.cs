using System.Numerics;

namespace Game.Battle;

public abstract partial class PickupBase
{
    public Equip_equip? m_Equip { get; private set; }

    public Vector3 EndPosition { get; private set; }

    public bool GetAbsorbImme() => bAbsorbImme;

    public Vector3 GetEndPosition() => EndPosition;

    public virtual void SetEquip(Equip_equip equip) => m_Equip = equip;
}

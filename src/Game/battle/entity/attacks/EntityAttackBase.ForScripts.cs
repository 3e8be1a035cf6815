namespace Game.Battle;

public abstract partial class EntityAttackBase
{
    public virtual void DeInit()
    {
    }

    public virtual void SetData(params object[] args)
    {
    }

    public virtual void Install()
    {
    }
}

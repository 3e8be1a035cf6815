namespace Game.Battle;

public abstract partial class AIBase
{
    /// <summary>How many cells around the fighter the smaller ones may appear; 0 for right where it stands.</summary>
    private int divideRange;

    /// <summary>Lets the fighter burst into smaller ones that fly apart.</summary>
    public void Divide([IdOf("Character_Char")] int entityID, int count)
    {
        if (m_Entity.IsSoul || m_Entity.IsOnLineEntity)
            return;
        m_Entity.PlayEffect(ConstString.Effect.DivideID);
        m_Entity.DeadImmediately = true;
        GameLogic.Release.Entity.Remove(m_Entity);
        var x = m_Entity.position.X;
        var z = m_Entity.position.Z;
        if (divideRange > 0)
            GameLogic.Release.MapCreatorCtrl.RandomItem(m_Entity, divideRange, out x, out z);
        var groupID = m_Entity.DivideID;
        var fliesApart = count >= 2;
        for (var i = 0; i < Math.Max(1, count); i++)
        {
            var direction = fliesApart ? Angles.Direction(90 - (i * 360f / count - 180)) : default;
            GameLogic.Release.MapCreatorCtrl.CreateDivideEntity(m_Entity, entityID, x, z, part =>
            {
                part.DivideID = groupID;
                if (fliesApart)
                    part.DivideAction(direction.X, direction.Z);
            });
        }
    }

    /// <summary>As <see cref="Divide"/>, but the smaller ones appear on a free cell near the fighter.</summary>
    /// <param name="range">How many cells from the fighter that may be.</param>
    public void DivideOffset([IdOf("Character_Char")] int entityID, int count, int range)
    {
        divideRange = range;
        Divide(entityID, count);
    }

    protected ActionDelegate GetActionDivide(string name, [IdOf("Character_Char")] int entityId, int count) =>
        new() { name = name, m_Entity = m_Entity, action = () => Divide(entityId, count) };
}

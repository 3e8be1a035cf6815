namespace Game.Battle;

public sealed partial class EntityData
{
    /// <summary>A change of an attribute that a fighter has only while it stands, or only while it moves.</summary>
    public abstract class MoveBonus(string goodType, long value)
    {
        private long amount = value;

        public bool bAdded { get; private set; }

        /// <summary>Called whenever the fighter starts or stops, with the amount that the bonus has now.</summary>
        public void Update(EntityBase entity, bool move, long newValue)
        {
            if (bAdded && (newValue != amount || !IsDue(move)))
                Apply(entity, -amount, added: false);
            amount = newValue;
            if (!bAdded && IsDue(move))
                Apply(entity, amount, added: true);
        }

        protected abstract bool IsDue(bool moving);

        private void Apply(EntityBase entity, long change, bool added)
        {
            bAdded = added;
            entity.m_EntityData.ExcuteAttributes(goodType, change);
        }
    }

    /// <summary>A change that holds while the fighter stands.</summary>
    public sealed class StaticAddData(string goodType, long value) : MoveBonus(goodType, value)
    {
        protected override bool IsDue(bool moving) => !moving;
    }

    /// <summary>A change that holds while the fighter moves.</summary>
    public sealed class MoveAddData(string goodType, long value) : MoveBonus(goodType, value)
    {
        protected override bool IsDue(bool moving) => moving;
    }
}

namespace Game.Battle;

public sealed partial class EntityAttributeBase
{
    /// <summary>A hundred per cent: all percentages are kept in ten-thousandths.</summary>
    internal const int HundredPercent = 10000;

    /// <summary>One number of a fighter: skills and equipment change its amount and its percentage, readers take the result.</summary>
    public abstract class Number
    {
        public long ValueCount { get; protected set; }

        /// <summary>The percentage that counts, in ten-thousandths.</summary>
        public virtual long ValuePercent { get; protected set; }

        /// <summary>The result as a whole number. That of a rate is in ten-thousandths.</summary>
        public abstract long ValueLong { get; }

        /// <summary>The result as the player reads it.</summary>
        public abstract string Text { get; }

        /// <summary>Starts again from an amount, without a percentage.</summary>
        public abstract void InitValueCount(long count);

        public void UpdateValueCount(long change)
        {
            ValueCount += change;
            Update();
        }

        public virtual void UpdateValuePercent(long change)
        {
            ValuePercent += change;
            Update();
        }

        /// <summary>Works out the result anew.</summary>
        protected abstract void Update();
    }

    /// <summary>A whole number: an amount, raised by a percentage.</summary>
    public class ValueBase : Number
    {
        public ValueBase()
        {
        }

        public ValueBase(long count, long percent = 0)
        {
            ValueCount = count;
            ValuePercent = percent;
            Update();
        }

        public long Value { get; private set; }

        public override long ValueLong => Value;

        public override string Text => Value.ToString();

        public bool Enable => Value > 0;

        protected virtual long Result => (long)((float)(ValueCount * (ValuePercent + HundredPercent)) / HundredPercent);

        public override void InitValueCount(long count)
        {
            ValueCount = count;
            ValuePercent = 0;
            Update();
        }

        protected sealed override void Update()
        {
            Value = Result;
            OnUpdateValue();
        }

        protected virtual void OnUpdateValue()
        {
        }
    }

    /// <summary>A time in milliseconds, read in seconds.</summary>
    public sealed class ValueTime : ValueBase
    {
        public ValueTime()
        {
        }

        public ValueTime(long count, long percent = 0) : base(count, percent)
        {
        }

        public new float Value { get; private set; }

        public override string Text => Value.ToString();

        protected override void OnUpdateValue() => Value = (float)ValueLong / 1000;
    }

    /// <summary>A speed. However many things slow it down, a tenth of it stays.</summary>
    public sealed class ValueMoveSpeedBase : ValueBase
    {
        public ValueMoveSpeedBase()
        {
        }

        public ValueMoveSpeedBase(long count, long percent = 0) : base(count, percent) => ValuePercentOriginal = percent;

        /// <summary>The sum of all changes of the percentage.</summary>
        public long ValuePercentOriginal { get; private set; }

        public override void InitValueCount(long count)
        {
            ValuePercentOriginal = 0;
            base.InitValueCount(count);
        }

        public override void UpdateValuePercent(long change)
        {
            ValuePercentOriginal += change;
            var sum = ValuePercentOriginal;
            // The slowdown comes ever nearer to nine tenths, but never reaches them. A sum of -40 per cent gives half of that.
            ValuePercent = sum >= 0 ? sum : (long)((float)-sum * -0.9f / (4000 - sum) * HundredPercent);
            Update();
        }
    }

    /// <summary>A whole number in layers: the first percentage counts for the base alone, the last for all.</summary>
    public sealed class ValueBaseEx : ValueBase
    {
        private long basePercent;
        private long extraCount;
        private long totalPercent;

        public ValueBaseEx()
        {
        }

        public ValueBaseEx(long count, long percent = 0) : base(count, percent)
        {
        }

        protected override long Result => ResultWith(ValuePercent);

        /// <summary>What the result would be with another percentage.</summary>
        public long ResultWith(long percent)
        {
            var raisedBase = (long)((float)(ValueCount * (basePercent + HundredPercent)) / HundredPercent);
            var sum = (float)((percent + HundredPercent) * raisedBase) / HundredPercent + extraCount;
            return (long)(sum * (totalPercent + HundredPercent) / HundredPercent);
        }

        public override void InitValueCount(long count)
        {
            basePercent = 0;
            extraCount = 0;
            totalPercent = 0;
            base.InitValueCount(count);
        }

        public void UpdateValueCountInitPercent(long change)
        {
            basePercent += change;
            Update();
        }

        public void UpdateValueCountAbs(long change)
        {
            extraCount += change;
            Update();
        }

        public void UpdateValuePercentAbs(long change)
        {
            totalPercent += change;
            Update();
        }
    }
}

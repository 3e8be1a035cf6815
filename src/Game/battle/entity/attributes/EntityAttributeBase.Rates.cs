namespace Game.Battle;

public sealed partial class EntityAttributeBase
{
    /// <summary>
    /// A factor or a chance, 1 for all of it. Without an amount it is the percentage itself; with one, the percentage raises it.
    /// </summary>
    public abstract class Rate : Number
    {
        private long initialCount;

        public virtual float Value { get; protected set; }

        public override long ValueLong => LongValueWith(ValuePercent);

        public override string Text => Percent(Value);

        /// <summary>Whether this rate is an amount that a percentage raises. It stays so when the amount has gone back to 0.</summary>
        private bool HasCount => initialCount != 0 || ValueCount != 0;

        public void InitValue(long count, long percent)
        {
            initialCount = count;
            ValueCount = count;
            SetPercent(percent);
            Update();
        }

        public override void InitValueCount(long count) => InitValue(count, percent: 0);

        public void InitValuePercent(long percent) => InitValue(count: 0, percent);

        protected virtual void SetPercent(long percent) => ValuePercent = percent;

        /// <summary>The result with a percentage.</summary>
        protected float ValueWith(long percent) => HasCount
            ? (float)(ValueCount * (percent + HundredPercent)) / (HundredPercent * HundredPercent)
            : (float)percent / HundredPercent;

        /// <summary>The result with a percentage, in ten-thousandths.</summary>
        protected long LongValueWith(long percent) => HasCount ? ValueCount * (percent + HundredPercent) / HundredPercent : percent;
    }

    /// <summary>A rate that may have an upper limit.</summary>
    public sealed class ValueFloatBase : Rate
    {
        private readonly long maxPercent;

        public ValueFloatBase(long count = 0, long percent = 0, long maxPercent = long.MaxValue)
        {
            this.maxPercent = maxPercent;
            InitValue(count, percent);
        }

        public override long ValueLong => Math.Min(LongValueWith(ValuePercent), maxPercent);

        protected override void Update()
        {
            var value = ValueWith(ValuePercent);
            Value = maxPercent == long.MaxValue ? value : Math.Min(value, (float)maxPercent / HundredPercent);
        }
    }

    /// <summary>Attack speed. Past double speed each further percentage gives less; a skill of the hero changes it for all.</summary>
    public sealed class ValueFloatAttackSpeed : Rate
    {
        private const string SlowAndSureSkill = "SkillAlone1009581";

        public ValueFloatAttackSpeed(long count = 0, long percent = 0) => InitValue(count, percent);

        public override long ValuePercent
        {
            get => WeakenPercent(base.ValuePercent);
            protected set => base.ValuePercent = value;
        }

        public override long ValueLong
        {
            get
            {
                const long DoubleSpeed = 2 * HundredPercent;
                var sum = LongValueWith(ValuePercent);
                // What lies above double speed adds ever less: all together never as much as the usual speed once more.
                if (sum > DoubleSpeed)
                    sum = (long)(((float)sum - DoubleSpeed) / ((float)sum - 15000) * HundredPercent) + DoubleSpeed;
                return Math.Max(sum, -HundredPercent);
            }
        }

        public override void UpdateValuePercent(long change)
        {
            base.ValuePercent += change;
            Update();
        }

        protected override void Update()
        {
            var value = ValueWith(ValuePercent);
            if (value > 2)
                value = (value - 2) / (value - 1.5f) + 2;
            Value = Math.Max(value, -1);
        }

        private static long WeakenPercent(long percent)
        {
            if (percent < 0 || GameLogic.Self?.m_EntityData is not { } hero || hero.GetArgs<int>(SlowAndSureSkill, "isLearn") != 1)
                return percent;
            var factor = hero.GetArgs<float>(SlowAndSureSkill, "speedAttenuationValue");
            return factor > 0 ? (long)(((float)percent + HundredPercent) * factor - HundredPercent) : percent;
        }
    }

    /// <summary>The part of the damage that is taken off. However much comes together, 15 per cent of the damage get through.</summary>
    public sealed class ValueFloatDamageBase : Rate
    {
        public ValueFloatDamageBase(long count = 0, long percent = 0) => InitValue(count, percent);

        /// <summary>The sum of all changes of the percentage.</summary>
        public long ValuePercentOriginal { get; private set; }

        /// <summary>The result as it would be without the limit.</summary>
        public float ValueOrgin { get; private set; }

        public override string Text => Percent(ValueOrgin > 0 ? ValueOrgin : Value);

        public override void UpdateValuePercent(long change)
        {
            ValuePercentOriginal += change;
            var sum = ValuePercentOriginal;
            // The reduction comes ever nearer to 85 per cent, but never reaches it.
            ValuePercent = sum < 1 ? sum : (long)((float)sum * 0.85f / (sum + 9167) * HundredPercent);
            Update();
        }

        protected override void SetPercent(long percent)
        {
            ValuePercentOriginal = percent;
            ValuePercent = percent;
        }

        protected override void Update()
        {
            Value = ValueWith(ValuePercent);
            ValueOrgin = ValueWith(ValuePercentOriginal);
        }
    }

    /// <summary>A factor. Each change multiplies it, and to take the change back divides it again.</summary>
    public sealed class ValueMult(long value = HundredPercent)
    {
        public float Value => (float)ValueLong / HundredPercent;

        public long ValueLong { get; private set; } = value;

        public void InitValue(long value) => ValueLong = value;

        public void UpdateValue(long change) =>
            ValueLong = change >= 1
                ? (long)((float)(ValueLong * (change + HundredPercent)) / HundredPercent)
                : (long)(ValueLong / ((float)(HundredPercent - change) / HundredPercent));
    }

    /// <summary>Chances that are tried one after the other: 10 and 20 per cent together are 28.</summary>
    public sealed class ValueReduce
    {
        private readonly long maxValue;
        private List<long> chances = [];

        public ValueReduce(long value = 0, long maxValue = long.MaxValue)
        {
            this.maxValue = maxValue;
            UpdateValue(value);
        }

        public float Value
        {
            get
            {
                var allFail = 1f;
                foreach (var chance in chances)
                    allFail *= (float)chance / -HundredPercent + 1;
                return Math.Min((float)maxValue / HundredPercent, 1 - allFail);
            }
        }

        /// <summary>Adds a chance; a negative one takes away its equal.</summary>
        public void UpdateValue(long change)
        {
            if (change > 0)
                chances.Add(change);
            else
                chances.Remove(-change);
        }

        /// <summary>Shares the chances of another value. From now on, each change counts for both.</summary>
        public void InitValue(ValueReduce other) => chances = other.chances;
    }

    /// <summary>A number that is drawn each time it is read.</summary>
    public sealed class ValueRange
    {
        public ValueRange()
        {
        }

        public ValueRange(int count, int min, int max)
        {
            Count = count;
            Min = min;
            Max = Math.Max(min, max);
        }

        public int Count { get; private set; }

        public int Min { get; private set; }

        public int Max { get; private set; }

        public bool Enable => Count > 0;

        public int Value => Enable ? GameLogic.Random(Min, Max + 1) : 0;

        public void UpdateCount(int change) => Count += change;

        public void UpdateMin(int change) => Min += change;

        public void UpdateMax(int change) => Max += change;

        public void InitValue(ValueRange other)
        {
            Count = other.Count;
            Min = other.Min;
            Max = other.Max;
        }

        public void Clear()
        {
            Count = 0;
            Min = 0;
            Max = 0;
        }
    }

    private static string Percent(float value) => ValueHelper.ConvertToString(value * 100);
}

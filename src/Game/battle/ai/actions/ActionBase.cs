namespace Game.Battle;

public partial class ActionBasic
{
    /// <summary>A step of a script or an attack. Once it has ended it can begin again, in a later frame.</summary>
    public abstract class ActionBase
    {
        private bool isInit;

        /// <summary>Whether a queue has made the step itself, and uses it again after its end.</summary>
        internal bool IsPooled { get; init; }

        public string name = "";

        public EntityBase? m_Entity;

        /// <summary>Asked when the step begins: if it says false, the step ends at once.</summary>
        public Func<bool>? ConditionBase;

        /// <inheritdoc cref="ConditionBase"/>
        public Func<object?, bool>? ConditionBase1;

        /// <summary>What <see cref="ConditionBase1"/> is asked with.</summary>
        public object? ConditionBase1Data;

        /// <summary>Asked before each turn: if it says true, the step ends.</summary>
        public Func<bool>? ConditionUpdate;

        /// <summary>Asked before each turn: while it says false, the step does nothing.</summary>
        public Func<bool>? ConditionContinue;

        /// <summary>The frame in which the step ended last.</summary>
        protected long mEndFrame { get; set; } = -1;

        public bool IsEnd { get; protected set; }

        /// <summary>Whether the step has lasted as long as it may. It ends before its next turn then.</summary>
        protected virtual bool IsTimeOver => false;

        /// <summary>Whether the step has begun and not ended yet.</summary>
        public bool IsRunning => isInit;

        /// <summary>Begins, unless it runs already or ended in this very frame.</summary>
        public void Init()
        {
            if ((mEndFrame == GameTime.FrameCount && IsEnd) || isInit)
                return;
            IsEnd = false;
            OnInit();
            if (IsEnd)
                return;
            isInit = true;
            if (ConditionBase?.Invoke() == false)
                End();
            if (ConditionBase1?.Invoke(ConditionBase1Data) == false)
                End();
        }

        public void Update()
        {
            if (IsEnd)
                return;
            if (IsTimeOver || ConditionUpdate?.Invoke() == true)
            {
                End();
                return;
            }

            if (ConditionContinue?.Invoke() == false)
                return;
            OnUpdate(interpolation: 0);
            OnCheckMapArea();
        }

        [ForScripts]
        public virtual void OnEntityCreatComplete()
        {
        }

        protected abstract void OnInit();

        protected virtual void OnUpdate(float interpolation)
        {
        }

        /// <summary>Called after each turn. Steps that move a fighter keep the fighter in the room.</summary>
        protected virtual void OnCheckMapArea()
        {
        }

        public virtual void End()
        {
            isInit = false;
            SetEnded();
        }

        /// <summary>Ends the step before its time.</summary>
        public virtual void ForceEnd()
        {
            if (IsEnd)
                return;
            OnForceEnd();
            End();
        }

        /// <summary>Undoes what an interrupted step has begun.</summary>
        protected abstract void OnForceEnd();

        /// <summary>Makes the step ready to begin again.</summary>
        public virtual void Reset()
        {
            isInit = false;
            IsEnd = false;
        }

        protected virtual void OnEnd()
        {
        }

        /// <summary>Called after <see cref="OnEnd"/>, for what a kind of step does at its end whatever its classes do.</summary>
        protected virtual void OnEnd1()
        {
        }

        protected void SetEnded()
        {
            mEndFrame = GameTime.FrameCount;
            IsEnd = true;
            OnEnd();
            OnEnd1();
        }
    }

    /// <summary>A step with nothing to begin and nothing to take back.</summary>
    public abstract class ActionUIBase : ActionBase
    {
        protected override void OnInit()
        {
        }

        protected override void OnForceEnd()
        {
        }
    }
}

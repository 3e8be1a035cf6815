using Game.Ui;
using Qel.Util;

namespace Game.Battle;

public partial class ActionBasic
{
    /// <summary>Waits some seconds of battle.</summary>
    public class ActionWait : ActionUIBase
    {
        public float waitTime;

        protected float startTime = -1;

        protected virtual float Now => Updater.AliveTime;

        protected override void OnInit() => startTime = Now;

        protected override void OnUpdate(float interpolation)
        {
            if (waitTime <= Now - startTime)
                End();
        }
    }

    /// <summary>Waits only the first time, also in a script that begins again and again.</summary>
    public sealed class ActionWaitNew : ActionWait
    {
        /// <summary>Ends the wait, but it still counts as begun, so it never begins again.</summary>
        public override void End() => SetEnded();

        public override void Reset()
        {
        }

        protected override void OnInit()
        {
            if (startTime == -1)
                base.OnInit();
        }
    }

    /// <summary>Waits some seconds of real time.</summary>
    public sealed class ActionWaitIgnoreTime : ActionWait
    {
        protected override float Now => Updater.unscaleAliveTime;
    }

    /// <summary>Runs several steps side by side, and ends with the last of them.</summary>
    public sealed class ActionParallel : ActionBase
    {
        private readonly List<ActionBase> steps = [];
        private int endCount;

        [ForScripts]
        public void Add(ActionBase step) => steps.Add(step);

        protected override void OnInit() => endCount = 0;

        protected override void OnUpdate(float interpolation)
        {
            foreach (var step in steps)
            {
                if (step.IsEnd)
                    continue;
                step.Init();
                step.Update();
                if (step.IsEnd)
                    endCount++;
            }

            if (endCount >= steps.Count)
                End();
        }

        protected override void OnForceEnd()
        {
            foreach (var step in steps)
                step.ForceEnd();
        }
    }

    /// <summary>Shows or removes the mask that keeps the player from touching anything.</summary>
    public sealed class ActionShowMaskUI : ActionUIBase
    {
        public bool show;

        protected override void OnInit()
        {
            WindowUI.ShowMask(show, showRotate: false);
            End();
        }
    }

    /// <summary>Calls each of its functions that is set.</summary>
    public sealed class ActionDelegate : ActionUIBase
    {
        public Action? action;
        public Action<bool>? actionbool;
        public bool resultbool;
        public Action<int>? actionint;
        public int resultint;
        public Action<string>? actionstring;
        public string resultstring = "";

        protected override void OnInit()
        {
            action?.Invoke();
            actionbool?.Invoke(resultbool);
            actionint?.Invoke(resultint);
            actionstring?.Invoke(resultstring);
            End();
        }
    }
}

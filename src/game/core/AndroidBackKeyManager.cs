/*
 * Keeps a stack of actions for the back key; Update runs the top one when the key is tapped and
 * neither flag holds it back. One flag is set while an action runs, the other by callers through
 * BlockBackKeyAction. An action leaves the stack as it is run, so each push serves one press.
 * ClipboardManager is separate and just hands its text to the device.
 */
using Engine;

namespace Tessin;

/// <summary>What the back key does: each press runs the action pushed last.</summary>
public sealed class AndroidBackKeyManager : ApplicationVeskaBehaviour<AndroidBackKeyManager>
{
    // The press is used up and the program stays open.
    static readonly Action exitAction = () => { };

    readonly Stack<Action> backKeyActions = [];
    bool isExecutingBackKeyAction, isBlockingToExecuteBackKeyAction;

    protected override void Update()
    {
        if (CanUseBackKey() && IsBackKeyTapped() && HasBackKeyAction()) ExecBackKeyAction();
    }

    public void PushBackKeyAction(Action action)
    {
        Log.Info("AndroidBackKeyManager.PushBackKeyAction: " + action.GetHashCode());
        backKeyActions.Push(action);
    }

    public Action PopBackKeyAction()
    {
        // Pop throws on an empty stack, so callers ask HasBackKeyAction first, as Update does.
        var action = backKeyActions.Pop();
        Log.Info("AndroidBackKeyManager.PopBackKeyAction: " + action.GetHashCode());
        return action;
    }

    public void DeleteFirstBackKeyAction()
    {
        if (HasBackKeyAction()) PopBackKeyAction();
    }

    public bool HasBackKeyAction() => backKeyActions.Count > 0;

    public void ExecBackKeyAction()
    {
        isExecutingBackKeyAction = true;
        // The action is popped before it runs, so whatever it pushes stays for the next press.
        // Without the finally, an action that throws would leave the key dead.
        try { PopBackKeyAction()(); }
        finally { isExecutingBackKeyAction = false; }
    }

    public void ClearBackKeyActions()
    {
        backKeyActions.Clear();
        isExecutingBackKeyAction = isBlockingToExecuteBackKeyAction = false;
    }

    /// <summary>
    /// A flag and not a count: one unblock ends any number of blocks.
    /// </summary>
    public void BlockBackKeyAction() => isBlockingToExecuteBackKeyAction = true;
    public void UnblockBackKeyAction() => isBlockingToExecuteBackKeyAction = false;
    public bool CanUseBackKey() => !isBlockingToExecuteBackKeyAction && !isExecutingBackKeyAction;
    public bool IsBackKeyTapped() => Input.Back;

    public void SetApplicationExitAction() => PushBackKeyAction(exitAction);
}

/// <summary>Puts texts on the system's clipboard, at the player's request.</summary>
public sealed class ClipboardManager : SceneVeskaBehaviour<ClipboardManager>
{
    public void SetClipBoard(string text) => Device.Clipboard = text;
}

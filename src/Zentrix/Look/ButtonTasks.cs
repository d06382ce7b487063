namespace Velkor.Zentrix.Look;

public static class ButtonTasks
{
    /// <summary>Runs a task when clicked, and disables the button until it completes.</summary>
    public static Button OnClick(this Button button, Func<Task> task)
    {
        button.Clicked += async () =>
        {
            button.Interactable = false;
            try
            {
                await task();
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
            button.Interactable = true;
        };
        return button;
    }
}

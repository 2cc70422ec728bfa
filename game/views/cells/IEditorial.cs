namespace Moonforge.Views;

/// <summary>Fills itself from its template while its screen is being edited. The running game never asks for it.</summary>
public interface IEditorial
{
    List<SceneObject>? EditorPopulate();

    void EditorUnpopulate();

    bool EditorApply();
}

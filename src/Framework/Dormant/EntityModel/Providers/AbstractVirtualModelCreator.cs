namespace Spindrift.Dormant;

/// <summary>Base of components that create and add models at runtime.</summary>
public abstract class AbstractVirtualModelCreator : Component
{
    public virtual void CreateModels(AbstractGEModelManager geManager) { }
}
